// The test runner loads this assembly as a library; started as a program, it is the process that tests kill.
return VortaRun.Rules.Tests.SavingProcess.Run(args[0]);
