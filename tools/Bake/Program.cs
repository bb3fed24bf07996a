/*
 * Bakes a content folder into an output folder; exit code 2 means wrong arguments, 1 a failed
 * bake.
 */
using System.Diagnostics;
using System.Globalization;
using Zindlewood.Bake;

if (args is not [var content, var output])
{
    Console.Error.WriteLine("Usage: Zindlewood.Bake CONTENT-FOLDER OUTPUT-FOLDER");
    return 2;
}

// Covers threads started later too, so numbers keep their decimal point.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var watch = Stopwatch.StartNew();
if (!Bakery.Bake(content, output, Console.Error))
    return 1;
Console.WriteLine($"Baked the content in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;
