// One bank of cloud: heads before each other, light above, with a wash in the folds between them. Its foot dissolves.
// uv: place from the middle of its foot, in units; tint: half width, height, its own seed, ink.

// Coats of thin ink. Here each has a border, there it ran.
float washes(float shade, float ran) {
    float coats = 2.8 * max(shade, 0.0);
    return 0.2 * (floor(coats) + smoothstep(mix(0.4, 0.0, ran), mix(0.65, 1.0, ran), fract(coats)));
}

void main() {
    float own = tint.z, tall = tint.y * 0.74;
    vec2 torn = uv + (vec2(cloud(uv * 0.42 + own), cloud(uv * 0.42 + own + 40.0)) - 0.5) * 0.34 * tall;
    float grain = 0.6 * noise(vec2(uv.x * 0.5 + own, uv.y * 5.0)) + 0.4 * noise(vec2(uv.x * 1.2, uv.y * 14.0 + own));
    float shadow = 0.0;       // what the heads before this one leave of the light
    vec2 found = vec2(0.0);   // ink and cover, from the front to the back
    float soft = 0.1 + 0.9 * noise(uv * 0.5 + own), ran = smoothstep(-0.3, 0.5, noise(uv * vec2(0.3, 0.6) + own));
    for (float i = 0.0; i < 16.0 && found.y < 0.99; i++) {
        float size, inside;
        vec2 away;
        do { // heads whose shadow doesn't even reach here are passed over at once: see strokes()
            float chance = hash(vec2(own, i * 3.7)), along = hash(vec2(own + 5.0, i * 1.9)) * 2.0 - 1.0, rank = i / 15.0; // 1: behind and high
            size = tall * mix(0.14, 0.3, chance) * (0.75 + 0.5 * rank);
            along *= 1.0 - 0.65 * rank;
            vec2 middle = vec2(along * (tint.x - 2.0 * size), tall * (0.14 + 0.56 * rank) * (1.1 - 0.6 * abs(along)) * (0.75 + 0.4 * chance));
            away = (torn - middle) / (size * vec2(1.5, 1.0));
            inside = (1.0 - length(away)) * size;
        } while (inside < -0.3 - size && ++i < 16.0);
        if (i >= 16.0) break;
        float cover = smoothstep(0.0, soft, inside);
        float press = smoothstep(0.3, 0.9, noise(vec2(atan(away.y, away.x) * 1.5 + own, i))), thick = 0.03 + 0.15 * press * press;
        float line = smoothstep(thick, thick * 0.4, inside) * smoothstep(-0.3, 0.6, away.y) * press * smoothstep(0.2, 0.45, grain + 0.25 * press);
        float ink = 0.3 * line + washes(0.2 * smoothstep(0.5, -1.1, away.y) + 0.85 * shadow + 0.2 * (grain - 0.5), ran);
        found = vec2(found.x + (1.0 - found.y) * cover * ink, found.y + (1.0 - found.y) * cover);
        shadow = max(shadow, exp(min(inside, 0.0) * 4.5 / (0.3 + size)) * smoothstep(-0.6, 0.4, away.y));
    }
    if (found.y <= 0.0) discard;
    float clear = smoothstep(0.0, 0.6, uv.y / tint.y + 0.35 * (cloud(place * vec2(0.09, 0.25) + seed) - 0.5));
    paint(mix(paper, vec3(1.0), 0.22), tint.w * found.x / found.y * clear, found.y * clear);
}
