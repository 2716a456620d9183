// One bank of cloud: heads before each other, light above, with a wash in the folds between them. Its foot dissolves.
// uv: place from the middle of its foot, in units; tint: half width, height, its own seed, ink.
void main() {
    float own = tint.z, tall = tint.y * 0.74;
    vec2 torn = uv + (vec2(cloud(uv * 0.42 + own), cloud(uv * 0.42 + own + 40.0)) - 0.5) * 0.34 * tall;
    float shadow = 0.0;       // what the heads before this one leave of the light
    vec2 found = vec2(0.0);   // ink and cover, from the front to the back
    for (float i = 0.0; i < 16.0 && found.y < 0.99; i++) {
        float chance = hash(vec2(own, i * 3.7)), other = hash(vec2(own + 5.0, i * 1.9)), rank = i / 15.0; // 1: behind and high
        float size = tall * mix(0.14, 0.3, chance) * (0.75 + 0.5 * rank);
        float along = (other * 2.0 - 1.0) * (1.0 - 0.65 * rank);
        vec2 middle = vec2(along * (tint.x - 2.0 * size), tall * (0.14 + 0.56 * rank) * (1.1 - 0.6 * abs(along)) * (0.75 + 0.4 * chance));
        vec2 away = (torn - middle) / (size * vec2(1.5, 1.0));
        float far = length(away), inside = (1.0 - far) * size;
        float cover = smoothstep(0.0, 0.08 + 0.3 * noise(uv * 0.7 + own), inside);
        float press = smoothstep(0.3, 0.9, noise(vec2(atan(away.y, away.x) * 1.5 + own, i)));
        float line = exp(-max(inside, 0.0) * 9.0) * smoothstep(-0.3, 0.6, away.y) * press;
        float ink = 0.5 * line + 0.2 * smoothstep(0.7, -0.9, away.y) + 0.55 * shadow;
        found = vec2(found.x + (1.0 - found.y) * cover * ink, found.y + (1.0 - found.y) * cover);
        shadow = max(shadow, exp(min(inside, 0.0) * 4.5 / (0.3 + size)) * smoothstep(-0.6, 0.4, away.y));
    }
    if (found.y <= 0.0) discard;
    float clear = smoothstep(0.0, 0.6, uv.y / tint.y + 0.35 * (cloud(place * vec2(0.09, 0.25) + seed) - 0.5));
    paint(mix(paper, vec3(1.0), 0.22), tint.w * found.x / found.y * clear, found.y * clear);
}
