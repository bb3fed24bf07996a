namespace Zindlewood.Engine;

/// <summary>Skins whose pictures stay loaded while the figure that wears them is out of sight.</summary>
[Asleep]
public static class LoadedSkins
{
    extension(IFigure figure)
    {
        /// <summary>Wears a skin, and keeps its pictures until it is unloaded.</summary>
        public void LoadSkin(Skin skin)
        {
            figure.Puppet.Skin = skin;
            figure.Puppet.Data.LoadSkin(skin);
        }

        /// <summary>Wears a skin by name; a missing one is logged and changes nothing.</summary>
        public void LoadSkin(string skinName)
        {
            if (figure.Puppet.Data.FindSkin(skinName) is { } skin)
                figure.LoadSkin(skin);
        }

        /// <summary>Wears one more skin over its own. From then on, it doesn't change with the other figures in its skin any more.</summary>
        public void LoadAndAddSkin(string skinName)
        {
            var (puppet, worn) = (figure.Puppet, figure.Puppet.Skin);
            if (puppet.Data.FindSkin(skinName) is { } skin && puppet.Data.LoadSkin(skin))
                puppet.Skin = new Skin(worn.Name) { Under = worn }.Add(worn).Add(skin);
        }

        /// <summary>Takes back every load of a skin, also those for other figures. Its pictures stay only while a figure shows them.</summary>
        public void UnloadSkin(Skin? skin) => figure.Puppet.Data.UnloadSkin(skin);

        /// <summary>Unloads the skin that it wears. When another one was added over it, each must be unloaded by itself.</summary>
        public void UnloadSkin() => figure.UnloadSkin(figure.Puppet.Skin);
    }
}
