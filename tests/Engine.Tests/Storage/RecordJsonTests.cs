/*
 * Reads JSON into small records and writes them back, to show which stored values are taken and
 * which give way to defaults. Pet and House list their fields in Describe, which serves both
 * reading and writing.
 */
using System.Numerics;
using System.Text;

namespace Zindlewood.Engine.Tests;

public class RecordJsonTests
{
    /// <summary>
    /// The gap before 5 shows that the number is stored and not the position. A number without a
    /// name, such as 99, leaves the default.
    /// </summary>
    enum Colour { Red, Green = 5 }

    sealed class Pet : IRecord
    {
        public string name = "Fluff";
        public Colour colour = Colour.Green;

        public void Describe(RecordFields fields)
        {
            fields.Field(ref name);
            fields.Choice(ref colour);
        }
    }

    sealed class House : IRecord
    {
        public int floors = 2;
        public bool isOpen = true;
        public float height = 1.5f;
        public Vector3 place = new(1, 0, -2);
        public Pet? guest;
        public List<Pet> pets = [new()];
        public List<int> keys = [3, 4];

        /// <summary>
        /// The order of these calls is the order in the written JSON, and the keys there equal the
        /// field names, so a change to either needs new expected texts.
        /// </summary>
        public void Describe(RecordFields fields)
        {
            fields.Field(ref floors);
            fields.Field(ref isOpen);
            fields.Field(ref height);
            fields.Field(ref place);
            fields.Record(ref guest);
            fields.List(ref pets);
            fields.List(ref keys);
        }
    }

    /// <summary>
    /// The guest starts as null, yet is written as a Pet with its defaults.
    /// </summary>
    const string Default = """{"floors":2,"isOpen":true,"height":1.5,"place":{"x":1,"y":0,"z":-2},"guest":{"name":"Fluff","colour":5},"pets":[{"name":"Fluff","colour":5}],"keys":[3,4]}""";

    /// <summary>
    /// In the last case "place" gives just y, so x and z stay; the 7 among the pets is no record
    /// and is dropped.
    /// </summary>
    [Theory]
    [InlineData("{}", Default)]
    [InlineData("""{"keys":[],"later":{"x":[1]},"floors":7}""", """{"floors":7,"isOpen":true,"height":1.5,"place":{"x":1,"y":0,"z":-2},"guest":{"name":"Fluff","colour":5},"pets":[{"name":"Fluff","colour":5}],"keys":[]}""")]
    [InlineData("""{"floors":"many","isOpen":null,"place":{"y":4},"guest":{"colour":99},"pets":[7,{"name":"Zoë \"Z\""}]}""",
        """{"floors":2,"isOpen":true,"height":1.5,"place":{"x":1,"y":4,"z":-2},"guest":{"name":"Fluff","colour":5},"pets":[{"name":"Zoë \"Z\"","colour":5}],"keys":[3,4]}""")]
    public void Known_values_are_taken_and_all_else_keeps_its_default(string stored, string writtenAgain)
    {
        var house = RecordJson.Read(Encoding.UTF8.GetBytes(stored), new House());
        Assert.Equal(writtenAgain, Encoding.UTF8.GetString(RecordJson.Write(house)));
    }
}
