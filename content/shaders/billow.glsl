// One bank of cloud: round heads before each other, with a thin line towards the sky. Its foot dissolves.
// uv: place from the middle of its foot, in units; tint: half width, height, its own seed, ink.
void main() {
    float own = tint.z, tall = tint.y * 0.74, up = uv.y / tint.y;
    vec2 found = vec2(0.0); // ink and cover, from the front to the back
    for (float i = 0.0; i < 11.0 && found.y < 0.99; i++) {
        float chance = hash(vec2(own, i * 3.7)), other = hash(vec2(own + 5.0, i * 1.9)), rank = i / 10.0; // 1: behind and high
        float size = tall * mix(0.2, 0.34, chance) * (0.8 + 0.5 * rank);
        float along = (other * 2.0 - 1.0) * (1.0 - 0.7 * rank);
        vec2 middle = vec2(along * (tint.x - 1.8 * size), tall * (0.16 + 0.52 * rank) * (1.1 - 0.5 * abs(along)) * (0.75 + 0.4 * chance));
        vec2 away = (uv - middle) / (size * vec2(1.55, 1.0));
        float far = length(away) + 0.1 * (cloud(uv * 0.5 + own + i) - 0.5);
        float cover = smoothstep(1.0, 0.95, far);
        if (cover <= 0.0) continue;
        float press = smoothstep(0.25, 0.8, noise(vec2(atan(away.y, away.x) * 1.9 + own, i)));
        float line = smoothstep(0.05 + 0.12 * press, 0.0, abs(far - 0.95) * size) * smoothstep(-0.2, 0.5, away.y) * press;
        float ink = line + 0.14 * smoothstep(0.2, 1.0, far) * smoothstep(0.5, -0.9, away.y);
        found = vec2(found.x + (1.0 - found.y) * cover * ink, found.y + (1.0 - found.y) * cover);
    }
    if (found.y <= 0.0) discard;
    float clear = smoothstep(0.02, 0.5, up + 0.35 * (cloud(place * vec2(0.09, 0.25) + seed) - 0.5));
    paint(mix(paper, vec3(1.0), 0.4), tint.w * found.x / found.y * clear, found.y * clear);
}
