/*
 * Sets the invariant culture, then ends with code 1 if the content folder is missing; otherwise
 * runs a session, or returns the exit code of the option parser.
 */
using Pellan.Game;

App.UseInvariantCulture();
if (!Content.IsThere)
{
    Console.Error.WriteLine($"The content folder was not found at {Content.Folder}");
    return 1;
}
return StartOptions.TryParse(args, out var options, out int exitCode) ? new Session(options).Run() : exitCode;
