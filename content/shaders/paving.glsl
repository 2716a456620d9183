#include "stairs"

// A floor of stone slabs, seen aslant: large ones, most of them cut in two or three. Its joints are thin and grey: black belongs to whoever
// stands there.

// A slab: how far its borders and the next course are, how much frost has lifted it, and a number of its own.
struct Slab { float left, right, course, lift, own; };

Slab cutAt(Slab slab, float part) {
    float beside = slab.left - part * (slab.left + slab.right), own = fract(slab.own * 5.1 + 0.3 * step(beside, 0.0));
    return beside < 0.0 ? Slab(slab.left, -beside, slab.course, slab.lift, own) : Slab(beside, slab.right, slab.course, slab.lift, own);
}

// x: along the far edge; back: from there towards us, 0..1.
Slab slabAt(float x, float back) {
    const float farCourse = 0.42;
    x += 1.3 * back * (noise(vec2(0.2 * x, seed)) - 0.5) + 0.12 * noise(vec2(x, 4.0 * back)); // no two joints lead away at one angle
    Fold large = foldAt(x, 9.0);
    float own = large.own, lift = 0.16 * own * (own < 0.6 ? large.left : large.right) / (large.left + large.right);
    Slab slab = Slab(large.left, large.right, 9.0, lift, own);
    if (own < 0.45 || large.left + large.right < 5.0) return slab;
    bool near = back > farCourse;
    slab.course = 1.2 * abs(back - farCourse - 0.06 * noise(vec2(x, own)));
    slab.own = fract(own * 7.3 + (near ? 0.4 : 0.0));
    return near == own > 0.5 ? cutAt(slab, 0.35 + 0.3 * slab.own) : slab;
}

// How much of a slab's front is gone: a corner broke off.
float missing(Slab slab) {
    float size = 0.15 + 0.4 * fract(slab.own * 23.0) - 0.25 * jagged(4.0 * slab.left, slab.own);
    return max(size - 0.8 * slab.left, 0.0) * step(fract(slab.own * 31.0), 0.3);
}

// Ink of a slab. Some have a darker tone, and some a crack.
float paved(Slab slab, float x, float back) {
    float border = 0.74 * min(slab.left, slab.right), press = noise(vec2(x * 0.6, 3.0 * back)), other = fract(slab.own * 17.0);
    float thick = 0.16 * press - 0.03, joints = max(sharp(thick - border), sharp(0.8 * thick - slab.course));
    if (back > 1.0) return max(0.22 + 0.2 * other, 0.9 * joints); // its front
    float tone = 0.04 + 0.26 * smoothstep(0.6, 0.8, slab.own) + 0.1 * other;
    tone += 0.5 * hairs(vec2(x + 40.0 * slab.own, 0.6 * back), 0.75 - 2.6 * back - 0.5 * press); // along its far edge
    tone += 0.2 * hairs(vec2(x, back + 9.0 * slab.own), 1.2 * other + 0.2 * press - 0.16 * slab.left);
    float crack = 0.5 * (slab.left - slab.right) + 3.0 * (other - 0.86) * back + 0.7 * jagged(3.7 * back, 70.0 * slab.own);
    joints = max(joints, 0.8 * sharp(0.035 * press + 0.01 - 0.6 * abs(crack)) * step(0.72, other));
    return max(tone, (0.5 + 0.6 * press) * joints);
}
