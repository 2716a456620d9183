// A broken part of a figure. It keeps its outline and its drawing, but cracks run through it, some thin and some thick, with flakes beside them.
// fill.a: how wide the cracks are, from 0 to 1.
// Pale parts have cracks of ink. Black parts turn grey, and have cracks of bare paper.

// Returns the distance from the nearest crack. at: a position in the pattern, which has one random point in each unit square.
float crack(vec2 at) {
    at += 0.3 * vec2(noise(at * 4.0), noise(at * 4.0 + 9.0));
    vec2 cell = floor(at);
    float first = 9.0, second = 9.0; // distances from the two nearest points; where they are equal there is a crack
    for (int i = 0; i < 9; i++) {
        vec2 there = cell + vec2(i % 3 - 1, i / 3 - 1);
        float away = distance(at, there + vec2(hash(there), hash(there + 17.0)));
        second = min(second, max(first, away));
        first = min(first, away);
    }
    float beside = second - first, thick = smoothstep(0.25, 0.75, noise(at * 1.3));
    return min(beside / (0.25 + 1.5 * thick), beside + 3.0 * (0.85 - noise(at * 9.0)));
}

void main() {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    float pale = smoothstep(0.25, 0.35, around.g / max(around.a, 0.01)), red = smoothstep(0.2, 0.4, found.r - found.g);
    float cracks = smoothstep(0.16, 0.13, crack(uv * pictureSize * 0.01) / fill.a);
    found.rgb = mix(found.rgb, mix(paper, ink, pale) * found.a, max(cracks, 0.2 * (1.0 - pale)) * (1.0 - red));
    colour = found * tint * seen();
}
