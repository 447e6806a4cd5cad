using System.Globalization;
using Pellan.Game;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;

return StartOptions.TryParse(args, out var options, out int exitCode) ? new Session(options).Run() : exitCode;
