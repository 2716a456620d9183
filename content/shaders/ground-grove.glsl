#include "ground"

// The floor of an old forest. Nobody could say which root belongs to which tree: they hang out where it breaks off, thick ones before fine ones.
float withRoots(float ink, float every, float thick, float reach) {
    float sway = 0.9 * (noise(vec2(place.x * 0.1 + every, depth * 0.5)) - 0.5) + 0.25 * (noise(vec2(every, depth * 1.7)) - 0.5);
    Fold root = foldAt(place.x + 1.6 * sway * min(depth, 3.5) + 7.0 * every, every);
    float off = 0.5 * (root.left - root.right), left = reach * (0.25 + root.own) - depth;
    if (left < 0.0 || fract(root.own * 7.0) < 0.5) return ink; // no even row
    float wide = thick * (0.6 + fract(root.own * 5.0)) * pow(left / reach, 0.6) * (0.8 + 0.5 * noise(vec2(depth * 1.6, root.own * 9.0)));
    float bark = noise(vec2(off * 16.0, depth * 0.9 + root.own * 30.0));
    float drawn = washes(0.5, 1.0, off - wide * (1.2 * bark - 1.0)) + 1.5 * joint(wide - abs(off), 0.6);
    return mix(ink, drawn, sharp(wide - abs(off)));
}

void main() {
    begin(torn);
    float ink = withOldRoot(earth(depth), vec2(uv.x, depth)) + 0.8 * exp(-1.4 * depth) * wet(), clump = clumps(17.0);
    pressed = max(pressed, 0.8); // no root is lost before its end
    ink = withRoots(withRoots(ink, 0.55, 0.035, 1.5 * clump), 1.4, 0.08, 3.4 * clump);
    finish(withRoots(ink, 5.3, 0.4, 4.0 + 3.5 * clump));
}
