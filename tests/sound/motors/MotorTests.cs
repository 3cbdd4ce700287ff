/*
 * Checks that motors sound at the pitch their cylinders call for and at a level that suits their
 * load. Both tests take their sound from Listening.RunMotor, which holds speed and load steady and
 * drops the first half second.
 */
namespace VortaRun.Sound.Tests;

public class MotorTests
{
    [Theory]
    [InlineData("I4", 4, 3000)]
    [InlineData("I4", 4, 6000)]
    [InlineData("I6", 6, 6000)]
    [InlineData("V8", 8, 1200)]
    [InlineData("V8", 8, 3000)]
    [InlineData("V8", 8, 6000)]
    [InlineData("V10", 10, 7200)]
    [InlineData("V12", 12, 7200)]
    [InlineData("Truck", 8, 4500)]
    public void The_explosions_of_all_cylinders_give_an_engine_its_notes(string kind, int cylinders, float rpm)
    {
        var sound = Listening.RunMotor(kind, rpm, load: 1.2f);

        // A four-stroke cylinder fires once in two turns, hence the half: a V8 at 3000 rpm gives
        // 3000 / 60 * 8 / 2 = 200 Hz.
        double firing = rpm / 60 * cylinders / 2;
        for (var multiple = 1; multiple <= 3; multiple++)
        {
            var peak = Listening.Strength(sound, firing * multiple);
            // A frequency between two multiples serves as the comparison, for 200 Hz at 274, 474
            // and 674 Hz.
            var beside = Listening.Strength(sound, firing * (multiple + 0.37));
            Assert.True(peak > beside * 6, $"{firing * multiple} Hz: {peak / beside:0.0} times what lies beside it");
        }
    }

    [Theory]
    [InlineData("I4")]
    [InlineData("I6")]
    [InlineData("V8")]
    [InlineData("V10")]
    [InlineData("V12")]
    [InlineData("Truck")]
    [InlineData("Electric")]
    public void A_motor_leads_at_full_power_and_steps_back_when_it_idles(string kind)
    {
        var full = Listening.RunMotor(kind, 6000, load: 1.4f, seconds: 0.5);
        var idle = Listening.RunMotor(kind, 950, load: 0.3f, seconds: 0.5);

        // Together the two ranges keep idling at least 3.5 decibels below full power.
        Assert.InRange(Listening.Decibels(Loudness.Loudest(full)), Loudness.Engine - 2.5, Loudness.Engine + 2.5);
        Assert.InRange(Listening.Decibels(Loudness.Loudest(idle)), Loudness.Engine - 18, Loudness.Engine - 6);
    }
}
