using Pellan.Game;

App.UseInvariantCulture();
return StartOptions.TryParse(args, out var options, out int exitCode) ? new Session(options).Run() : exitCode;
