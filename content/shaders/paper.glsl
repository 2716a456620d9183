// Fibres, stains and darker corners of the sheet. place counts pixels: fibres are as fine in every window.
uniform float grain = 1.0, corners;

float fibres(float turn) { return strokes(place + turn * 300.0, vec2(30.0, 1.0), turn, 0.16); }

void main() {
    float dark = fibres(0.3) + fibres(1.15) + fibres(2.0) + fibres(2.75), pale = fibres(0.7) + fibres(1.6) + fibres(2.4);
    float tooth = noise(place * 0.55) * 0.6 + noise(place * 0.21 + 40.0) * 0.4;
    float stains = cloud(place * 0.004);
    float border = smoothstep(0.55, 1.25, length((uv - 0.5) * vec2(1.7, 1.5)));
    float sheet = 1.0 - grain * (0.02 * dark - 0.015 * pale + 0.03 * tooth + 0.04 * stains - 0.02);
    colour = vec4(sheet * (1.0 - corners * border * vec3(0.6, 0.72, 0.95)), 1);
}
