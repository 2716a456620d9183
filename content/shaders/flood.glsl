// Broad strokes of a full brush that close over the picture, one after the other, until nothing else is left. Its opacity says how far they
// have come; when it falls they dry up hair by hair, from their ends.
#define sheetHere() 1.0 // ink hides the fibres of the paper, and reading them takes a fifth of its time
const float rows = 3.2;

void main() {
    vec2 at = rotated((gl_FragCoord.xy - screen.xy) / screen.w, 0.2);
    float width = screen.z / screen.w + 0.2, bend = 0.1 * sin(2.4 * at.x + 0.5);
    at = vec2(at.x / width, (at.y + bend + 0.45) * rows);
    float first = 2.0, tone = 0.0;                             // when ink comes here, from 0 to 1
    for (int i = -1; i <= 1; i++) {
        float row = floor(at.y) + float(i), own = hash(vec2(row, 5.0));
        float across = at.y - row - 0.5;                       // its hairs reach over half of the next row
        float hair = 0.72 * noise(vec2(at.x * 1.2, across * 5.0 + 40.0 * own)) + 0.28 * noise(vec2(at.x * 2.6, across * 13.0 + 90.0 * own));
        float edge = smoothstep(0.5, 1.0, abs(across) + 0.16 * (hair - 0.5));
        float dry = smoothstep(0.44, 0.94, noise(vec2(at.x * 1.7 + 30.0 * own, across * 7.0))); // what the brush leaves out at first
        float late = 0.34 * fract(row * 0.382 + 0.1) + 0.3 * at.x + 0.16 * hair + 0.3 * dry * (0.4 + at.x) + edge;
        if (late < first) tone = hair;
        first = min(first, late);
    }
    float come = 1.0 - sqrt(max(1.0 - tint.a * 1.01, 0.0));    // as evenly as a hand moves
    first += 0.05 * smoothstep(0.3, 0.75, noise(vec2(at.x * 3.0, at.y * 24.0 + 7.0))); // each frays where it ends
    float amount = clamp((come * 1.04 - first) / clamp(2.5 * fwidth(first), 0.01, 0.06), 0.0, 1.0) * step(0.001, tint.a);
    if (come >= 1.0) amount = 1.0;
    colour = vec4(ink * (0.7 + 0.5 * tone) * amount, amount);
}
