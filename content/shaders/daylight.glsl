// Returns how much of a shaft of daylight is here, from 0 to 1. It is paper that a dry brush has left bare.
// aside: distance from the middle of the shaft; along: position along it; side: half its width; in world units. own: a seed.
float bare(float aside, float along, float side, float own) {
    float border = abs(aside) / side - 0.8 + 0.35 * (noise(vec2(along * 0.13, own + sign(aside))) - 0.5);
    float hair = 0.3 * noise(vec2(aside * 7.0 / side, along * 0.07 + own)) + 0.4 * noise(vec2(aside * 22.0 / side, along * 0.22 + own))
        + 0.3 * noise(vec2(aside * 55.0 / side, along * 0.5));
    float dry = smoothstep(0.16, -0.16, border + 1.5 * (hair - 0.5)), wet = smoothstep(0.35, -0.5, border);
    return mix(wet, dry, 0.6);
}
