// The sheet: fibres and stains, how near its corners are, and a grain so fine that soft shades have no steps.
// place counts pixels: fibres are as fine in every window.
float fibres(float turn, float amount) { return strokes(place + turn * 300.0, vec2(30.0, 1.0), turn, amount); }

void main() {
    float dark = fibres(0.3, 0.21) + fibres(1.4, 0.21) + fibres(2.4, 0.21), pale = fibres(0.9, 0.48);
    float tooth = noise(place * 0.55) * 0.6 + noise(place * 0.21 + 40.0) * 0.4;
    float stains = cloud(place * 0.004);
    vec2 away = (uv - 0.5) * vec2(1.7, 1.5);
    colour = vec4((1.02 - 0.02 * dark + 0.015 * pale - 0.03 * tooth - 0.04 * stains) / lightest,
        smoothstep(0.55, 1.25, length(away)), 0, hash(gl_FragCoord.xy));
}
