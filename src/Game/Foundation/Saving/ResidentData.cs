using Zindlewood.Engine;

namespace Zindle;

public enum ResidentStatus
{
    NOT_YET_FOUND = 0,
    HATCHING = 1,
    WAITING_TO_HATCH = 2,
    BABY = 3,
    /// <summary>A child. A creature that has grown up is an <see cref="ADULT"/>.</summary>
    GROWN = 4,
    WAITING_TO_START_HATCHING = 5,
    ADULT = 6,
}

/// <summary>The creature of a house, from egg to adult. Its countdown is that of the egg.</summary>
public sealed class ResidentData : IRecord, ITimerData
{
    ResidentStatus status;
    string skin = "";
    float hatchDuration;
    string timestamp = "";
    string feedTS = "";
    PombyType residentType;
    int age;
    int growProgress;
    TraitData traitData = new();
    int? houseNumber;

    public ResidentData() { }

    public ResidentData(string skin, int? houseNumber = null)
    {
        this.skin = skin;
        this.houseNumber = houseNumber;
        if (!EnumExtensions.TryParseName(skin, out residentType))
            Log.Error($"Failed to parse resident type from skin name - {skin}");
        if (residentType == PombyType.Black)
            (status, age) = (ResidentStatus.ADULT, 1);
    }

    /// <summary>Raised when an egg begins to wait for taps, and each time that its <see cref="Status"/> is read while it does: listeners must bear repetition.</summary>
    public static readonly Signal<PombyType> OnHatchReady = new(isStatic: true);

    /// <summary>Raised each time that a baby's <see cref="Status"/> is read, and when it becomes a child: listeners must bear repetition.</summary>
    public static readonly Signal<PombyType> OnHatchCompleted = new(isStatic: true);

    /// <summary>The life stage. Reading it raises <see cref="OnHatchReady"/> for an egg that waits for taps, and <see cref="OnHatchCompleted"/> for a baby.</summary>
    public ResidentStatus Status
    {
        get
        {
            if (residentType == PombyType.Black)
                status = ResidentStatus.ADULT;
            if (status == ResidentStatus.BABY)
                OnHatchCompleted.Raise(residentType);
            if (status == ResidentStatus.WAITING_TO_HATCH)
                OnHatchReady.Raise(residentType);
            return status;
        }
        set => status = value;
    }

    public PombyType ResidentType
    {
        get
        {
            if (residentType == PombyType.None && !EnumExtensions.TryParseName(skin, out residentType))
                Log.Error($"Failed to parse type from skin name {skin}");
            return residentType;
        }
    }

    public string Skin
    {
        get => skin;
        set => skin = value;
    }

    public string Timestamp
    {
        get => timestamp;
        set => timestamp = value;
    }

    public float HatchDuration => hatchDuration;

    /// <summary>True once the creature's egg has come home, whatever became of it since.</summary>
    public bool IsKnown => Status != ResidentStatus.NOT_YET_FOUND;
    public bool IsHatched => Status is ResidentStatus.BABY or ResidentStatus.GROWN;
    public bool IsFound => Status is ResidentStatus.WAITING_TO_HATCH or ResidentStatus.HATCHING;

    /// <summary>In years, and at least 1 for the creature that the player begins with: it never was a baby at home.</summary>
    public int Age => residentType == PombyType.Black ? Math.Max(1, age) : age;

    /// <summary>Growth points that the next birthday needs.</summary>
    public int PointsToNextAge => Age * 5 + GetHouseNumber() * 7 + 10;
    public double ProgressToNextAge => growProgress / (double)PointsToNextAge;

    /// <summary>The diamonds that a birthday brings.</summary>
    public int BirthdayReward => Age / 5 + 1;

    /// <summary>Changes the life stage and raises its signal. An egg's countdown begins with <see cref="ResidentStatus.HATCHING"/>.</summary>
    public void SetStatus(ResidentStatus value)
    {
        status = value;
        if (value == ResidentStatus.HATCHING)
            RecordTimeStamp();
        else if (value == ResidentStatus.GROWN)
            OnHatchCompleted.Raise(ResidentType);
        else if (value == ResidentStatus.WAITING_TO_HATCH)
            OnHatchReady.Raise(ResidentType);
    }

    public int GetHouseNumber() => houseNumber ??= HomeConfig.GetHouseNumber(ResidentType);

    /// <summary>Feeds the creature's growth; true when it has a birthday.</summary>
    public bool AddGrowProgress(int points)
    {
        if (age >= Config.MAX_POMBY_AGE)
            return false;
        age = Math.Max(age, residentType == PombyType.Black ? 1 : 0);
        var needed = PointsToNextAge;
        // The first meal in a house always ends in a birthday, so that the child sees one.
        growProgress = TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.Interior) ? needed : growProgress + points;
        if (growProgress < needed)
            return false;
        status = ResidentStatus.ADULT;
        age++;
        growProgress = age == Config.MAX_POMBY_AGE ? PointsToNextAge : growProgress - needed;
        return true;
    }

    public string? GetTrait(TraitTypes type) => type switch
    {
        TraitTypes.Symbol => traitData.SymbolTrait,
        TraitTypes.Animal => traitData.CompanionTrait,
        TraitTypes.Color => traitData.ColorTrait,
        TraitTypes.Name => traitData.NameTrait,
        _ => null,
    };

    public void SetTrait(TraitTypes type, string value)
    {
        switch (type)
        {
            case TraitTypes.Symbol: traitData.SymbolTrait = value; break;
            case TraitTypes.Animal: traitData.CompanionTrait = value; break;
            case TraitTypes.Color: traitData.ColorTrait = value; break;
            case TraitTypes.Name: traitData.NameTrait = value; break;
        }
    }

    public void RecordTimeStamp()
    {
        timestamp = RecordDate.NowAsText;
        status = ResidentStatus.HATCHING;
    }

    public DateTime GetTimeStamp() => RecordDate.Begun(ref timestamp);
    public float GetDuration() => hatchDuration;
    public void SetDuration(float seconds) => hatchDuration = seconds;
    public void ReduceWaitTimeBy(float seconds) => RecordDate.MoveBack(ref timestamp, seconds);

    /// <summary>Whole seconds of the egg's countdown that are over.</summary>
    public int SecondsPassed => (int)Math.Min((RecordDate.Now - RecordDate.Begun(ref timestamp, RecordDate.Now)).TotalSeconds, hatchDuration);
    public int SecondsRemaining => (int)hatchDuration - SecondsPassed;

    /// <summary>Whole seconds since the last meal; a creature that never ate counts from now.</summary>
    public int GetSecondsPassedAfterFeeding
    {
        get
        {
            var seconds = feedTS == "" ? -1 : (RecordDate.Now - RecordDate.Parse(feedTS)).TotalSeconds;
            if (seconds >= 0)
                return (int)Math.Min(seconds, int.MaxValue);
            RecordFeedingDate();
            return 0;
        }
    }

    /// <summary>The food that the creature wishes for until it has eaten, the same in its house as outside.</summary>
    public BabyPombleWish Wish { get; set; }

    public void RecordFeedingDate() => (feedTS, Wish) = (RecordDate.NowAsText, BabyPombleWish.None);

    public void Describe(RecordFields fields)
    {
        fields.Always.Choice(ref status);
        fields.Field(ref skin);
        fields.Field(ref hatchDuration);
        fields.Field(ref timestamp);
        fields.Field(ref feedTS);
        fields.Choice(ref residentType);
        fields.Field(ref age);
        fields.Field(ref growProgress);
        fields.Record(ref traitData);
        age = Math.Clamp(age, 0, Config.MAX_POMBY_AGE);
        hatchDuration = Math.Max(0, hatchDuration);
        RecordDate.KeepFromFuture(ref timestamp);
    }

    /// <summary>The traits chosen for the creature, by name.</summary>
    public sealed class TraitData : IRecord
    {
        string nameTrait = "", colorTrait = "", companionTrait = "", symbolTrait = "";

        public string NameTrait { get => nameTrait; set => nameTrait = value; }
        public string ColorTrait { get => colorTrait; set => colorTrait = value; }
        public string CompanionTrait { get => companionTrait; set => companionTrait = value; }
        public string SymbolTrait { get => symbolTrait; set => symbolTrait = value; }

        public void Describe(RecordFields fields)
        {
            fields.Field(ref nameTrait);
            fields.Field(ref colorTrait);
            fields.Field(ref companionTrait);
            fields.Field(ref symbolTrait);
        }
    }
}
