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
        float press = noise(vec2(uv.x * 0.5, own));
        float lost = exp(-max(below, 0.0) / fade * 2.5);
        float folds = strokes(vec2(uv.x + below * 0.6, below * 0.8) + own * 9.0, vec2(0.9, 0.12), 0.9, 0.5) * lost;
        float wash = lost * (0.55 + 0.3 * cloud(uv * vec2(0.12, 0.3) + own)) + 0.5 * exp(-below * 5.0) * press + 0.35 * folds;
        density = mix(density, wash, cover);
        body = mix(body, max(lost, body * 0.4), cover);
    }
    paint(paper, tint.w * density, body);
}
