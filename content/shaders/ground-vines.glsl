#include "ground"

// A cliff over which green has grown: it hangs in curtains, with bare rock between them.
float withVines(float ink, float every, float clump) {
    float sway = 0.35 * (noise(vec2(depth * 0.5, place.x * 0.25 + every)) - 0.5);
    Fold vine = foldAt(place.x + sway * depth + 11.0 * every, every);
    float middle = (vine.left + vine.right) / 2.0, off = vine.left - middle, left = clump * (0.6 + 5.0 * vine.own * vine.own) - depth;
    if (left < 0.0 || fract(vine.own * 7.0) < 0.55) return ink; // no even row
    float leaf = depth * 2.7 + 7.0 * vine.own, side = mod(floor(leaf), 2.0) * 2.0 - 1.0, size = 0.6 + 0.4 * smoothstep(0.0, 1.5, left);
    vec2 p = rotated(vec2(off - side * 0.13, (fract(leaf) - 0.5) / 2.7), side * 0.6) / size;
    float blade = 1.0 - length(p * vec2(6.5, 13.0)), stem = smoothstep(0.035, 0.015, abs(off));
    return mix(ink, 0.9 + 0.9 * vine.own, max(smoothstep(0.0, 0.25, blade), 0.8 * stem));
}

void main() {
    begin(torn);
    float clump = smoothstep(0.35, 0.65, noise(vec2(place.x * 0.13 + seed, 8.0)));
    float ink = 0.85 * rock() + 0.7 * clump * exp(-1.2 * depth) * hairs(); // shade below the green
    finish(withVines(withVines(ink, 1.1, clump), 0.7, clump));
}
