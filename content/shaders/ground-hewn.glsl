#include "ground"

// The mouth of a drain, walled round. drain: from its middle, down.
float withDrain(float ink, vec2 drain, float reach, float threads) {
    float away = (drain.y < 0.0 ? length(drain) : abs(drain.x)) - reach + 0.3 * (cloud(place * 0.8) - 0.5);
    float mouth = 0.55 + 0.45 * threads + 2.2 * exp(-0.35 * max(drain.y + reach, 0.0));
    float ring = smoothstep(0.62, 0.55, away) * step(0.0, away) * step(drain.y, 0.4);
    float wedge = abs(fract(atan(drain.x, -drain.y) * reach * 0.62 + 0.5) - 0.5) / 0.62;
    float arch = 0.12 + 1.4 * joint(wedge, 0.7) + 1.4 * joint(abs(away - 0.58), 0.4 + 0.5 * noise(place * 0.8));
    return mix(mix(ink, arch, ring), 2.2 * mouth * smoothstep(0.05, -0.08, away), smoothstep(0.05, -0.08, away));
}

// Roots that have found a joint below the coping and follow the wall down. p: from there.
float withRoots(float ink, vec2 p, float threads) {
    for (float i = 0.0; i < 5.0; i++) {
        float own = hash(vec2(i, seed + 1.0)), down = max(-p.y, 0.0), way = (own - 0.5) * 3.4 * (1.0 - exp(-0.6 * down)) + 1.1 * (noise(vec2(down * 0.8, i * 7.0)) - 0.5) * down * 0.6;
        float thick = (0.1 + 0.2 * own) * (1.2 - smoothstep(0.0, 2.0 + 4.0 * own, down)), across = (p.x - way) / thick;
        float bark = 0.35 + 1.3 * smoothstep(-0.6, 1.0, across + 0.6 * (threads - 0.5)) + 0.5 * smoothstep(0.6, 0.95, abs(across));
        ink = mix(ink + 0.8 * smoothstep(0.3, 0.0, abs(p.x - way - thick - 0.05)) * step(0.0, thick), bark, smoothstep(1.0, 0.85, abs(across)) * step(0.02, thick) * step(p.y, 0.0));
    }
    return ink;
}

// Each comes again only when the others have been passed.
float withFeature(float ink, float threads) {
    const float every = 24.0;
    float number = floor(place.x / every), chance = hash(vec2(number, seed + 2.0)), kind = mod(number + floor(seed), 4.0);
    vec2 middle = vec2((number + 0.3 + 0.4 * hash(vec2(number, 8.0))) * every, level - coping - course * 0.9);
    if (kind < 0.5) return withDrain(ink, vec2(place.x - middle.x, middle.y - 1.2 - 1.3 * chance - place.y), 1.2 + 1.3 * chance, threads);
    return kind < 1.5 ? withRoots(ink, vec2(place.x - middle.x, coping - depth), threads) : ink;
}

// Hewn stone, as it lies under courts and halls: a coping along the line, level courses below, and now and then something that isn't a stone.
// The brush draws only every other joint, and hardly anything between two clumps.
float hewn(float depth) {
    float clump = smoothstep(0.3, 0.62, noise(vec2(place.x * 0.085 + seed, 6.0))), threads = noise(vec2(place.x * 0.7, place.y * 16.0));
    if (depth < coping) {
        Fold slab = foldAt(uv.x, slabs);
        float press = 0.35 + 0.65 * noise(vec2(uv.x * 0.5, 2.0 + seed));
        float shade = smoothstep(0.45, 1.0, depth / coping + 0.3 * (slab.own - 0.5));
        float ink = 0.06 + 0.2 * slab.own * slab.own + 0.35 * shade * threads + 1.5 * joint(coping - depth + 0.08 * threads, press);
        return ink + 0.9 * joint(border(slab), 0.4 + 0.4 * noise(vec2(depth * 2.0, slab.own * 40.0)));
    }
    vec2 p = place + 0.3 * vec2(noise(place * vec2(0.5, 0.9) + seed), noise(place * vec2(0.45, 0.4)));
    float down = level - coping - p.y, row = floor(down / course), fromTop = down - row * course;
    Fold stone = foldAt(p.x + row * 37.3, 3.6);
    float tone = hash(vec2(stone.own * 91.0, row)), hue = tone * tone * (0.25 + 0.75 * clump) * smoothstep(0.0, 0.7, border(stone) + 0.8 * clump); // no edge where no joint is drawn
    float across = stone.left / (stone.left + stone.right), corner = across * 0.5 + 0.5 * fromTop / course;
    float wash = 0.05 + 0.75 * hue * smoothstep(0.15, 1.0, corner + 0.5 * (threads - 0.5));
    float lines = 1.3 * joint(min(fromTop, course - fromTop), noise(vec2(p.x * 0.3 + row * 5.0, row)) * (0.45 + 0.75 * clump))
        + 1.3 * joint(min(stone.left, stone.right), (0.35 + 0.65 * noise(vec2(p.y * 0.9, stone.own * 60.0))) * (0.45 + 0.65 * clump));
    float cuts = strokes(p, vec2(0.55, 0.05), 0.12, 0.05 + 0.6 * hue);
    float stains = strokes(p + 60.0, vec2(1.3, 0.13), 1.55, 0.45 * clump) * exp(-0.45 * (depth - coping));
    float shadow = 1.5 * exp(-(depth - coping) * 2.6) * (0.35 + 0.65 * clump) * (0.6 + 0.6 * threads); // below the coping
    float ink = wash + lines + 0.9 * cuts * (0.3 + hue) + 0.5 * stains + shadow;

    return thickness < 9.0 ? ink : withFeature(ink, threads);
}

void main() {
    begin(laid);
    finish(hewn(depth), 0.0);
}
