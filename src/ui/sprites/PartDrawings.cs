/*
 * Composes SVG fragments for the upgrade parts, one method for each kind, with Find choosing the
 * method by the kind's word. The drawings are centred on 0,0 and reach about 160 units to each
 * side. Features are tested with stage >= n, so a higher stage keeps what the lower ones added.
 * SVG paints later elements over earlier ones, so the order of the lines decides what covers what.
 * The fills url(#m), url(#d) and their like name definitions that whoever wraps the fragment has
 * to supply.
 */
using static VortaRun.UI.PartSketch;

namespace VortaRun.UI;

/// <summary>Draws the seven kinds of upgrade; each stage adds one thing that can be seen.</summary>
internal static class PartDrawings
{
    /// <summary>
    /// The attributes of the light along the lower right edge, put into a path that has only its
    /// shape. Single quotes keep the text usable inside a C# string without escapes.
    /// </summary>
    private const string OrangeEdge = "fill='none' stroke='#FF8A1E' stroke-width='5' stroke-linecap='round' opacity='.85'";
    /// <summary>
    /// The thinner counterpart for the upper left edge.
    /// </summary>
    private const string WhiteEdge = "fill='none' stroke='#fff' stroke-width='3' stroke-linecap='round' opacity='.55'";

    /// <summary>
    /// The words are those of MenuSprites.GetUpgradePrefix without the underscore, so the intake is
    /// reached as exhaust. An unknown kind gives null; the stage is passed on unchecked.
    /// </summary>
    public static string? Find(string kind, int stage) => kind switch
    {
        "engine" => Engine(stage),
        "turbo" => Turbo(stage),
        "exhaust" => Intake(stage),
        "nitro" => Nitro(stage),
        "body" => Body(stage),
        "tires" => Tires(stage),
        "gearbox" => Gearbox(stage),
        _ => null,
    };

    /// <summary>
    /// The wheel has 6 + stage blades, six at stage 0 and eleven at stage 5, and this alone marks
    /// stages 1 and 3. Stage 2 adds a ring of bolts, stage 4 the ring around the wheel and stage 5
    /// a second, smaller turbo at the lower right. The opacity of the blades runs 1, 0.9, 0.8, 0.7,
    /// 0.6 and starts again, as i % 5 does.
    /// </summary>
    private static string Turbo(int stage) => Text($"""
        <g transform="scale(.95) translate(-8 8)">
          <path d="M-10 -150H150V-62H60Z" fill="url(#m)"/><rect x="146" y="-160" width="26" height="108" rx="5" fill="url(#d)"/>
          <path d="M-150 10A150 150 0 0 1 0 -150H20A152 152 0 1 1 -150 10Z" fill="url(#m)"/><circle r="150" fill="none" stroke="#10151A" stroke-width="2"/>
          <path d="M-138 0A138 138 0 0 1 69 -120" {WhiteEdge}/><path d="M140 40A146 146 0 0 1 20 144" {OrangeEdge}/>
          {If(stage >= 4, "<circle r='112' fill='none' stroke='url(#o)' stroke-width='9'/>")}
          <circle r="98" fill="url(#d)"/><circle r="90" fill="url(#h)" stroke="#C8D2DB" stroke-width="3"/>
          {Around(6 + stage, i => Text($"<path d='M6 -16Q34 -34 30 -82Q16 -84 8 -82Q20 -44 -6 -18Z' fill='url(#m)' opacity='{1 - (0.1f * (i % 5))}'/>"))}
          <circle r="21" fill="url(#m)"/><circle r="11" fill="#2A323B"/>
          {If(stage >= 2, Around(5, _ => Bolt(101, 71)))}
          {If(stage >= 5, "<g transform='translate(96 96) scale(.42)'><circle r='150' fill='url(#m)' stroke='#10151A' stroke-width='5'/><circle r='96' fill='url(#h)' stroke='#C8D2DB' stroke-width='6'/>" + Around(9, _ => "<path d='M6 -16Q34 -34 30 -86Q16 -88 8 -86Q20 -44 -6 -18Z' fill='url(#m)'/>") + "</g>")}
        </g>
        """);

    /// <summary>
    /// Only stage 3 is decided here: four intake stacks, 36 apart, with centres at -54, -18, 18 and
    /// 54. Each rect begins 11 to the left of its circle, half its width of 22, so the two must be
    /// moved together. The stacks come after the banks in order to cover them. The remaining stages
    /// change the banks, which get the stage passed on.
    /// </summary>
    private static string Engine(int stage) => Text($"""
        <path d="M-96 -18L-40 -4V-40H40V-4L96 -18L84 118H-84Z" fill="url(#d)" stroke="#10151A" stroke-width="3"/>
        {Bank(-1, stage)}{Bank(1, stage)}
        {If(stage >= 3, Times(4, i => $"<rect x='{-65 + (i * 36)}' y='-120' width='22' height='86' fill='url(#c)'/><circle cx='{-54 + (i * 36)}' cy='-120' r='15' fill='url(#h)' stroke='#C8D2DB' stroke-width='3'/>"))}
        <path d="M-70 118H70L52 150H-52Z" fill="url(#m)"/>
        <circle cy="62" r="52" fill="url(#m)" stroke="#10151A" stroke-width="3"/><circle cy="62" r="40" fill="url(#d)"/>
        <g transform="translate(0 62)">{Around(5, _ => "<path d='M-6 -12L-9 -36H9L6 -12Z' fill='url(#m)'/>")}</g><circle cy="62" r="12" fill="url(#m)"/>
        <path d="M92 30L84 112" {OrangeEdge}/><path d="M-94 -6L-84 84" {WhiteEdge}/>
        """);

    /// <summary>
    /// One cylinder bank, drawn once and mirrored by side, which must be 1 or -1. SVG applies the
    /// transforms from right to left: the bank is tilted by 38 degrees, moved to 84,-44 and only
    /// then mirrored, so side -1 puts it at -84,-44 with the opposite tilt. Stage 1 adds three
    /// caps, stage 2 light ribs, stage 4 dark fins, and stage 5 changes the fill of the cover.
    /// </summary>
    private static string Bank(int side, int stage) => Text($"""
        <g transform="scale({side} 1) translate(84 -44) rotate(38)">
          <rect x="-48" y="-44" width="96" height="88" rx="6" fill="url(#m)" stroke="#10151A" stroke-width="3"/>
          <rect x="-56" y="-72" width="112" height="34" rx="10" fill="{(stage >= 5 ? "url(#o)" : "url(#c)")}" stroke="#10151A" stroke-width="3"/>
          {If(stage >= 2, "<path d='M-44 -62H44M-44 -54H44M-44 -46H44' stroke='#fff' stroke-width='2' opacity='.35'/>")}
          {If(stage >= 1, Times(3, i => $"<rect x='{-40 + (i * 30)}' y='-86' width='18' height='18' rx='4' fill='#1B2128' stroke='#AEBAC5' stroke-width='2'/>"))}
          {If(stage >= 4, "<path d='M-48 0H48M-48 16H48M-48 32H48' stroke='#0C1116' stroke-width='5' opacity='.6'/>")}
        </g>
        """);

    /// <summary>
    /// The pipe comes first so that the cone of the filter covers its end. The cone has 7 + stage
    /// pleats; dividing by 6 + stage, one less, puts the first and last on fixed ends, from -52 to
    /// 52 below and from -36 to 36 above. At stage 0 that is seven lines, about 17.3 apart at the
    /// bottom; at stage 5 twelve lines in the same width. Stage 1 also adds bolts, 2 a band on the
    /// pipe, 3 the inner opening, 4 a strap and 5 another fill for the cone.
    /// </summary>
    private static string Intake(int stage) => Text($"""
        <path d="M150 96H74Q20 96 8 44L-8 -4" fill="none" stroke="url(#m)" stroke-width="62"/>
        <path d="M150 76H78Q40 76 30 40" {WhiteEdge}/>
        <rect x="134" y="58" width="28" height="76" rx="5" fill="url(#d)" stroke="#10151A" stroke-width="2"/>
        {If(stage >= 2, "<rect x='62' y='60' width='18' height='72' rx='4' fill='url(#o)'/>")}
        <g transform="translate(-48 -48) rotate(-32)">
          <path d="M-58 62L-40 -76H40L58 62Z" fill="{(stage >= 5 ? "url(#o)" : "url(#c)")}" stroke="#10151A" stroke-width="3"/>
          {Times(7 + stage, i => $"<path d='M{-52 + (i * 104f / (6 + stage)):0.#} 58L{-36 + (i * 72f / (6 + stage)):0.#} -72' stroke='#0C1116' stroke-width='4' opacity='.55'/>")}
          <rect x="-64" y="56" width="128" height="24" rx="8" fill="url(#d)" stroke="#10151A" stroke-width="2"/>
          <ellipse cy="-78" rx="42" ry="15" fill="url(#m)" stroke="#10151A" stroke-width="2"/>
          {If(stage >= 3, "<ellipse cy='-78' rx='24' ry='8' fill='url(#h)'/>")}
          {If(stage >= 4, "<path d='M-60 36H60' stroke='url(#o)' stroke-width='8'/>")}
        </g>
        {If(stage >= 1, Bolt(148, 70, 5) + Bolt(148, 122, 5))}<path d="M150 128H72Q30 126 6 96" {OrangeEdge}/>
        """);

    private static string Nitro(int stage)
    {
        // Up to stage 3 a single bottle grows by 0.06 a stage, from 0.82 to 1. From stage 4 on
        // there are two at 0.86, set to either side so that both fit; the tilt is applied to them
        // as one group.
        var bottles = stage >= 4 ? (Bottle(-46, 0.86f, stage) + Bottle(52, 0.86f, stage)) : Bottle(0, 0.82f + (0.06f * stage), stage);
        return $"<g transform='rotate(14)'>{bottles}</g>";
    }

    /// <summary>
    /// Stage 1 adds the hose, 2 the gauge, 3 other fills for the label and its flash, and 5 two
    /// light bands. Stage 4 has no test here, since its sign is the second bottle that Nitro adds.
    /// Coordinates are those of an unscaled bottle; x is applied outside the scale and so stays in
    /// units of the whole drawing.
    /// </summary>
    private static string Bottle(float x, float scale, int stage) => Text($"""
        <g transform="translate({x} 12) scale({scale})">
          <path d="M-52 -72Q-52 -112 -18 -118H18Q52 -112 52 -72V128Q52 152 28 152H-28Q-52 152 -52 128Z" fill="url(#b)" stroke="#0A1E30" stroke-width="3"/>
          <rect x="-52" y="-14" width="104" height="92" fill="{(stage >= 3 ? "url(#o)" : "url(#c)")}"/>
          <path d="M6 -6L-22 38H-2L-8 70L24 24H4Z" fill="{(stage >= 3 ? "#0A0D11" : "#1B2128")}"/>
          <rect x="-16" y="-142" width="32" height="28" rx="4" fill="url(#m)" stroke="#10151A" stroke-width="2"/>
          <path d="M-38 -150H38" stroke="url(#m)" stroke-width="14" stroke-linecap="round"/>
          {If(stage >= 1, "<path d='M16 -128H62Q82 -128 82 -106V-60' fill='none' stroke='url(#c)' stroke-width='10'/>")}
          {If(stage >= 2, "<circle cx='-44' cy='-128' r='20' fill='#E9EEF2' stroke='#59656F' stroke-width='5'/><path d='M-44 -128L-34 -138' stroke='#E33329' stroke-width='4' stroke-linecap='round'/>")}
          {If(stage >= 5, "<path d='M-52 -34H52M-52 98H52' stroke='#F5F8FA' stroke-width='7'/>")}
          <path d="M-38 -78V120" {WhiteEdge}/><path d="M50 92V128Q50 148 30 150" {OrangeEdge}/>
        </g>
        """);

    /// <summary>
    /// Stage 1 adds side vents, 2 four bolts, 3 the scoop and 5 the middle stripe. Stage 4 changes
    /// the fill and lays 14 dark lines over it, early enough for the other features to stay on top.
    /// Their lower ends follow the curved edge: 66 - |i - 6.5| is 59.5 for the outermost lines and
    /// 65.5 for the middle two.
    /// </summary>
    private static string Body(int stage) => Text($"""
        <path d="M-150 74Q-146 -62 -96 -104Q0 -128 96 -104Q146 -62 150 74Q74 112 0 112Q-74 112 -150 74Z" fill="{(stage >= 4 ? "url(#d)" : "url(#m)")}" stroke="#10151A" stroke-width="3"/>
        {If(stage >= 4, "<path d='M-140 70Q-134 -56 -90 -96Q0 -118 90 -96Q134 -56 140 70Q70 104 0 104Q-70 104 -140 70Z' fill='none' stroke='#5E6C7B' stroke-width='3' stroke-dasharray='5 5'/>" + Times(14, i => $"<path d='M{-128 + (i * 19)} {66 - Math.Abs(i - 6.5f)}L{-88 + (i * 14)} -92' stroke='#000' stroke-width='5' opacity='.28'/>"))}
        <path d="M-66 96Q-54 -20 -44 -108M66 96Q54 -20 44 -108" fill="none" stroke="#10151A" stroke-width="4" opacity=".55"/>
        {If(stage >= 1, "<path d='M-112 -30L-82 -46L-88 26L-116 40ZM112 -30L82 -46L88 26L116 40Z' fill='url(#h)' stroke='#10151A' stroke-width='2'/>")}
        {If(stage >= 2, Bolt(-124, 64) + Bolt(124, 64) + Bolt(-86, -88) + Bolt(86, -88))}
        {If(stage >= 3, "<path d='M-30 -70H30L38 -16H-38Z' fill='url(#h)' stroke='#AEBAC5' stroke-width='3'/><path d='M-30 -52H30M-33 -38H33M-36 -26H36' stroke='#59656F' stroke-width='4'/>")}
        {If(stage >= 5, "<path d='M-20 108Q-14 0 -14 -8H14Q14 0 20 108Q0 111 -20 108Z' fill='url(#o)'/>")}
        <path d="M-140 58Q-134 -56 -92 -96" {WhiteEdge}/><path d="M144 62Q76 104 4 106" {OrangeEdge}/>
        """);

    /// <summary>
    /// There are 5 + stage spokes, each two units narrower with every stage: at the rim 30 wide at
    /// stage 0, 20 at stage 5. The minus before the braces is plain text, so 13 - stage must not
    /// turn negative, or the path would hold two signs. The disc of stage 1 and the caliper of
    /// stage 4 precede the spokes and show between them. The dashes of stage 3, 150 + 118, go three
    /// times into the circumference of about 804 and give three even arcs. Stage 2 adds bolts,
    /// stage 5 another hub fill.
    /// </summary>
    private static string Tires(int stage) => Text($"""
        <circle r="152" fill="#14181D" stroke="#05070A" stroke-width="3"/><circle r="146" fill="none" stroke="#2A323B" stroke-width="5" stroke-dasharray="14 6"/>
        <circle r="128" fill="none" stroke="#20262D" stroke-width="14"/>
        {If(stage >= 3, "<circle r='128' fill='none' stroke='url(#o)' stroke-width='7' stroke-dasharray='150 118' transform='rotate(-64)'/>")}
        <circle r="104" fill="url(#h)"/>
        {If(stage >= 1, "<circle r='72' fill='url(#m)' opacity='.75'/>" + Around(12, _ => "<circle cx='58' r='4' fill='#12171D'/>"))}
        {If(stage >= 4, "<path d='M52 -58A78 78 0 0 1 78 4L50 2A50 50 0 0 0 34 -38Z' fill='#E33329' stroke='#5A1410' stroke-width='2'/>")}
        {Around(5 + stage, _ => Text($"<path d='M-{13 - stage} -20L-{15 - stage} -100H{15 - stage}L{13 - stage} -20Z' fill='url(#m)' stroke='#10151A' stroke-width='2'/>"))}
        <circle r="102" fill="none" stroke="url(#m)" stroke-width="{7 + stage}"/>
        <circle r="28" fill="{(stage >= 5 ? "url(#o)" : "url(#m)")}" stroke="#10151A" stroke-width="2"/>{If(stage >= 2, Around(5, _ => Bolt(0, -18, 4)))}
        <path d="M-149 0A149 149 0 0 1 -60 -136" {WhiteEdge}/><path d="M148 26A150 150 0 0 1 40 144" {OrangeEdge}/>
        """);

    /// <summary>
    /// Stage 0 shows the two large gears; stages 1 and 2 add one smaller gear each. The housing of
    /// stage 3 has to come first to lie behind the gears, while its bolts come after them, so the
    /// same threshold is tested twice and both tests must change together. The rings of stages 4
    /// and 5 sit inside the groups of the large gears and therefore move with them.
    /// </summary>
    private static string Gearbox(int stage) => Text($"""
        {If(stage >= 3, "<path d='M-160 -60Q-150 -150 -40 -156H70Q160 -140 162 -20V60Q150 156 40 160H-70Q-160 140 -160 40Z' fill='url(#d)' stroke='#10151A' stroke-width='3' opacity='.9'/>")}
        {If(stage >= 1, $"<g transform='translate(86 -84) rotate(9)'>{Gear(54, 14)}</g>")}
        {If(stage >= 2, $"<g transform='translate(-98 88) rotate(4)'>{Gear(48, 12)}</g>")}
        <g transform="translate(-48 -34)">{Gear(98, 22)}{If(stage >= 4, "<circle r='50' fill='none' stroke='url(#o)' stroke-width='8'/>")}</g>
        <g transform="translate(72 66) rotate(7)">{Gear(76, 18)}{If(stage >= 5, "<circle r='39' fill='none' stroke='url(#o)' stroke-width='7'/>")}</g>
        {If(stage >= 3, Bolt(-136, -20) + Bolt(-20, 138) + Bolt(138, -8) + Bolt(20, -138))}
        <path d="M-142 -48A98 98 0 0 1 -86 -122" {WhiteEdge}/><path d="M146 84A76 76 0 0 1 90 140" {OrangeEdge}/>
        """);
}
