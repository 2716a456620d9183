// Light that falls in from above is paper that a broad brush left bare. It was laid dark to both sides, in two coats that don't end alike, and
// where it ran dry its hairs show.
// aside: from the middle of the light, along: down or up, in units; side: so broad it is to either side. Answers from 0 to 1.
float bare(float aside, float along, float side, float own) {
    float hairs = 0.55 * noise(vec2(aside * 1.1, along * 0.06 + own)) + 0.3 * noise(vec2(aside * 4.0, along * 0.12 + own))
        + 0.15 * noise(vec2(aside * 11.0, along * 0.3));
    float off = abs(aside) / side;
    return 0.62 * smoothstep(0.03, -0.03, off - 0.45 - 0.7 * hairs) + 0.38 * smoothstep(0.03, -0.03, off - 0.75 - 0.9 * hairs);
}
