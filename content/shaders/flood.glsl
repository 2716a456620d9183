// Ink that spreads over the picture from many places until nothing else is left. Its opacity says how far it has come.
#define sheetHere() 1.0 // ink hides the fibres of the paper, and reading them takes a fifth of its time
void main() {
    float come = tint.a * 1.5 - 0.25;
    vec2 p = rotated(place, 0.6) * 0.5 + 1.7 * vec2(noise(place * 0.7), noise(place * 0.7 + 9.0));
    float late = smoothstep(0.18, 0.82, 0.6 * noise(p) + 0.4 * cloud(p * 1.3 + 3.0)) + 0.03 * noise(place * 22.0);
    float wet = smoothstep(-0.05, 0.25, come - late);          // pale where it has just arrived
    float amount = smoothstep(-0.05, 0.02, come - late) * mix(0.72, 1.0, wet);
    vec3 wash = ink * (0.75 + 0.2 * noise(place * 0.9) + 0.1 * noise(place * 1.8 + 4.0));
    amount = tint.a >= 1.0 ? 1.0 : amount * step(0.001, tint.a);
    colour = vec4(wash * amount, amount);
}
