// Chains of hills without end, one behind the other: a wash that is darkest at the crest and lost in the mist below it.
// uv: place in the plane; tint: foot, height, units from one summit to the next, ink.
uniform float rows = 2;
uniform float fade = 7;  // so far below its crest a chain is gone

float crest(float x, float own) {
    float sum = 0.0, part = 0.6, turn = own * 17.3;
    for (int i = 0; i < 5; i++) {
        float wave = noise(vec2(x + turn, own + float(i) * 5.0));
        sum += part * (i < 2 ? 1.0 - abs(2.0 * wave - 1.0) : wave);
        part *= 0.42;
        x *= 2.3;
        turn += 9.1;
    }
    return sum * smoothstep(0.15, 0.75, noise(vec2(x / 160.0 + own, own * 3.0))); // long stretches lie low
}

void main() {
    float density = 0.0, body = 0.0;
    for (float i = 0.0; i < rows; i++) {
        float rank = rows > 1.0 ? i / (rows - 1.0) : 0.0;
        float own = seed + i * 3.7;
        float rise = crest(uv.x / tint.z * (1.0 + 0.3 * rank), own);
        float below = tint.x + tint.y * mix(1.0, 0.45, rank) * rise - uv.y;
        float cover = smoothstep(0.0, max(0.07, 1.5 * fwidth(uv.y)), below) * smoothstep(0.02, 0.2, rise); // a plain has no edge
        float lost = exp(-max(below, 0.0) / fade * 2.5), press = noise(vec2(uv.x * 0.3, own)), thick = 0.05 + 0.4 * press * press;
        float folds = strokes(vec2(uv.x + below * 0.6, below * 0.8) + own * 9.0, vec2(0.9, 0.12), 0.9, 0.5) * lost;
        // A wet line along the crest that runs dry, and coats of a wash down from it: here they have a border, there they ran.
        float hairs = noise(vec2(uv.x * 0.9, below * 9.0 + own));
        float line = smoothstep(thick, thick * 0.3, below) * smoothstep(0.15, 0.4, hairs + press - 0.35);
        float spurs = 0.75 * fade * (cloud(vec2(uv.x * 0.3 - 0.25 * below, below * 0.16) + own) - 0.5);
        float coats = 3.8 * exp(-max(below + spurs, 0.0) / fade * 2.3) + 0.2 * (hairs - 0.5);
        float ran = smoothstep(0.35, 0.6, noise(rotated(uv, 0.6) * 0.14 + own));
        float laid = min(0.27 * (floor(coats) + smoothstep(mix(0.42, 0.0, ran), mix(0.58, 1.0, ran), fract(coats))), 1.0);
        density = mix(density, laid + 0.8 * press * line + 0.35 * folds, cover);
        body = mix(body, max(mix(lost, max(laid, line), 0.75), body * 0.4), cover);
    }
    paint(paper, tint.w * density, body * smoothstep(-1.0, 3.0, uv.y - tint.x)); // nothing is painted below its foot
}
