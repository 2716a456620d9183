// Ink that spreads over the picture from many places until nothing else is left. Its opacity says how far it has come.
void main() {
    float come = tint.a * 1.5 - 0.25;
    float late = smoothstep(0.18, 0.82, 0.8 * cloud(place * 0.42) + 0.2 * cloud(place * 3.1)) + 0.06 * noise(place * 26.0);
    float wet = smoothstep(-0.05, 0.25, come - late);          // pale where it has just arrived
    float amount = smoothstep(-0.05, 0.02, come - late) * mix(0.72, 1.0, wet);
    vec3 wash = ink * (0.75 + 0.3 * cloud(place * 0.9 + 4.0));
    amount = tint.a >= 1.0 ? 1.0 : amount * step(0.001, tint.a);
    colour = vec4(wash * amount, amount);
}
