#include "stairs"

// A floor of large stone slabs, most of them cut in two or three. The joints are thin and grey, so that characters on the floor stand out.

// A slab. left, right, course: distances from its left and right edge and from the next row; lift: how far frost has lifted it, in world units; own:
// a random number from 0 to 1.
struct Slab { float left, right, course, lift, own; };

// Cuts a slab in two and returns the piece at this pixel. part: position of the cut, from 0 (left) to 1 (right).
Slab cutAt(Slab slab, float part) {
    float beside = slab.left - part * (slab.left + slab.right), own = fract(slab.own * 5.1 + 0.3 * step(beside, 0.0));
    return beside < 0.0 ? Slab(slab.left, -beside, slab.course, slab.lift, own) : Slab(beside, slab.right, slab.course, slab.lift, own);
}

// Returns the slab at a position on the floor. x: position along its back edge; back: from 0 at the back edge to 1 at the front edge.
Slab slabAt(float x, float back) {
    const float farCourse = 0.42;
    x += 1.3 * back * (noise(vec2(0.2 * x, seed)) - 0.5) + 0.12 * noise(vec2(x, 4.0 * back)); // each joint has another angle
    Fold large = foldAt(x, 9.0);
    float own = large.own, lift = 0.16 * own * (own < 0.6 ? large.left : large.right) / (large.left + large.right);
    Slab slab = Slab(large.left, large.right, 9.0, lift, own);
    if (own < 0.45 || large.left + large.right < 5.0) return slab;
    bool near = back > farCourse;
    slab.course = 1.2 * abs(back - farCourse - 0.06 * noise(vec2(x, own)));
    slab.own = fract(own * 7.3 + (near ? 0.4 : 0.0));
    return near == own > 0.5 ? cutAt(slab, 0.35 + 0.3 * slab.own) : slab;
}

// Returns how much of the slab's front edge is missing, because a corner has broken off.
float missing(Slab slab) {
    float size = 0.15 + 0.4 * fract(slab.own * 23.0) - 0.25 * jagged(4.0 * slab.left, slab.own);
    return max(size - 0.8 * slab.left, 0.0) * step(fract(slab.own * 31.0), 0.3);
}

// Returns the ink on a slab. Some are darker, and some are cracked. x, back: as in slabAt; back is above 1 on the front side of a slab.
float paved(Slab slab, float x, float back) {
    float border = 0.74 * min(slab.left, slab.right), press = noise(vec2(x * 0.6, 3.0 * back)), other = fract(slab.own * 17.0);
    float thick = 0.16 * press - 0.03, joints = max(sharp(thick - border), sharp(0.8 * thick - slab.course));
    if (back > 1.0) return max(0.22 + 0.2 * other, 0.9 * joints); // the front side
    float tone = 0.04 + 0.26 * smoothstep(0.6, 0.8, slab.own) + 0.1 * other;
    tone += 0.5 * hairs(vec2(x + 40.0 * slab.own, 0.6 * back), 0.75 - 2.6 * back - 0.5 * press); // along the back edge
    tone += 0.2 * hairs(vec2(x, back + 9.0 * slab.own), 1.2 * other + 0.2 * press - 0.16 * slab.left);
    float crack = 0.5 * (slab.left - slab.right) + 3.0 * (other - 0.86) * back + 0.7 * jagged(3.7 * back, 70.0 * slab.own);
    joints = max(joints, 0.8 * sharp(0.035 * press + 0.01 - 0.6 * abs(crack)) * step(0.72, other));
    return max(tone, (0.5 + 0.6 * press) * joints);
}
