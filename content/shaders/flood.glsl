// The loading screen: one huge brush stroke that covers the whole frame, with paper between its bristles. tint.a: how far it has come, from 0 to 1.
// As that falls, the stroke dries in reverse order.
#define sheetHere() 1.0 // the paper texture isn't visible in ink, and reading it takes a fifth of the time

void main() {
    vec2 at = rotated((gl_FragCoord.xy - screen.xy) / screen.w, 0.14);
    float along = at.x / (screen.z / screen.w + 0.15), across = at.y - 0.14 - 0.28 * along * along;
    float come = 1.0 - sqrt(max(1.0 - tint.a * 1.01, 0.0)); // makes the stroke as even as the movement of a hand

    float track = 0.55 * noise(vec2(along * 1.4, across * 11.0 + 30.0)) + 0.45 * noise(vec2(along * 3.0, across * 46.0 + 70.0));
    float fine = 0.5 * noise(vec2(along * 7.0, across * 170.0 + 9.0)) + 0.5 * noise(vec2(along * 13.0, across * 420.0));
    float hair = 0.6 * track + 0.34 * fine + 0.06 * noise(at * 300.0);

    // Time from 0 to 1 at which ink reaches this pixel: first along the stroke, at last beyond both of its edges.
    float late = 0.45 * along + 0.5 * across * across + 0.28 * hair + 0.2 * smoothstep(0.36, 0.66, abs(across) + 0.3 * (hair - 0.5));
    float amount = clamp((come * 1.06 - late) / clamp(fwidth(late), 0.002, 0.05) + 0.5, 0.0, 1.0);

    // The stroke gets drier on its way. At last, ink runs into the gaps as well.
    float dry = 0.16 + 0.24 * along + 0.16 * smoothstep(0.1, 0.5, abs(across)) - smoothstep(0.6, 1.0, come);
    float bare = clamp((dry - hair) / clamp(fwidth(hair), 0.02, 0.3) + 0.5, 0.0, 1.0);
    float thin = clamp(1.0 - 6.0 * (hair - dry), 0.0, 1.0);
    if (come >= 1.0) amount = 1.0;
    colour = vec4(mix(mix(ink * (0.5 + 0.5 * track), vec3(0.2), thin), paper, bare), 1) * amount * step(0.001, tint.a);
}
