#include "ground"

// The edge of a path through bamboo, held by what grows there: a few long poles, never level, lashed to stakes.
const float stakes = 15.0;

// Ink of a pole, and how far inside its border a place lies. It swells at its joints. off: from its middle; toJoint: along it.
vec2 pole(float toJoint, float off, float thick, float press) {
    float across = off / (thick * (0.93 + 0.14 * smoothstep(0.2, 0.03, toJoint))), inside = (1.0 - abs(across)) * thick;
    float tone = mix(washes(0.2, 0.55, (across + 0.1 - 0.3 * press) * thick), wash(0.9), sharp((across - 0.62) * thick));
    return vec2(tone + joint(toJoint, 0.5) + 1.2 * joint(inside, 0.35 + 0.5 * press), inside);
}

// Where it crosses a stake, a rope goes round both. crossing: from the middle of the stake.
float withPole(float ink, float crossing) {
    Fold one = foldAt(uv.x, 27.0);
    float along = one.left / (one.left + one.right), thin = one.own < 0.5 ? along : 1.0 - along; // towards its tip
    float middle = 2.2 + 0.09 * (fract(one.own * 7.0) - 0.5) * (one.left - one.right) + 0.1 * sin(along * 5.0 + one.own * 9.0);
    float off = uv.y - middle, thick = mix(0.52, 0.24, thin), press = noise(vec2(uv.x * 0.3, seed));
    vec2 drawn = pole(border(foldAt(uv.x + 50.0 * one.own, 4.5)), off, thick, press);
    float end = border(one) - 0.5 + 0.4 * off, inside = min(drawn.y, end);
    float shade = 0.6 * sharp(min(thick - abs(off - 0.3), end - 0.2)); // on the earth below it
    float rope = min(0.26 - abs(crossing + 0.25 * off), thick + 0.06 - abs(off));
    ink = mix(ink + shade, drawn.x + 1.4 * joint(end, 0.6), sharp(inside));
    float winds = joint(abs(fract((crossing + 0.3 * off) * 4.5) - 0.5) / 4.5, 0.45);
    return mix(ink, 1.5 - 0.9 * winds, sharp(rope) * step(0.5, border(one)));
}

void main() {
    begin(torn);
    float below = uv.y - 3.2 - 0.8 * noise(vec2(uv.x * 0.2, seed)), bank = wash(0.9);
    if (below > -pixel) bank = mix(bank, earth(depth), sharp(below));
    pressed = max(pressed, 0.8); // no pole is lost before its end
    float number = floor(uv.x / stakes), own = hash(vec2(number, seed)), thick = 0.27 + 0.06 * own;
    float off = uv.x - (number + 0.25 + 0.5 * own) * stakes + 0.3 * (own - 0.5) * depth;
    vec2 stake = pole(border(foldAt(depth + 9.0 * own, 2.6)), off, thick, own);
    float inside = min(stake.y, min(depth - 0.25 + 0.5 * off, 3.4 + own - depth - 2.0 * abs(off))); // cut off aslant, and pointed
    float ink = mix(bank, stake.x, sharp(inside));
    finish(withPole(ink, off));
}
