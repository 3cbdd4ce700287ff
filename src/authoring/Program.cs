/*
 * Passes the command line to AuthoringCommands and returns its exit code.
 */
using VortaRun.Authoring;

return AuthoringCommands.Run(args);
