// Renders the fibres of the paper, once for each size of the window. r: brightness, relative to the palest fibres; g: how close the corners are, from
// 0 to 1; a: noise for dithering.
// place is in pixels here, so that fibres are equally fine in windows of any size.

// Returns the darkness of fibres with this angle in radians. amount: their density, from 0 to 1.
float fibres(float turn, float amount) { return strokes(place + turn * 300.0, vec2(30.0, 1.0), turn, amount); }

void main() {
    float dark = fibres(0.3, 0.21) + fibres(1.4, 0.21) + fibres(2.4, 0.21), pale = fibres(0.9, 0.48);
    float tooth = noise(place * 0.55) * 0.6 + noise(place * 0.21 + 40.0) * 0.4;
    float stains = cloud(place * 0.004);
    vec2 away = (uv - 0.5) * vec2(1.7, 1.5);
    colour = vec4((1.02 - 0.02 * dark + 0.015 * pale - 0.03 * tooth - 0.04 * stains) / lightest,
        smoothstep(0.55, 1.25, length(away)), 0, hash(gl_FragCoord.xy));
}
