#include "ground"

// The roots of an old tree reach far through black earth, and fork.
const float apart = 45.5, first = 14.3; // in the tower of wood its foot is above them wherever somebody fights or rests

float wood = 0.0; // so much of a place is root, whether light falls on it or not

// One more pull of the brush: light from above dries on its upper side, and its lower one is lost in the dark. Here and there a thread of ink parts
// it from what was drawn before. high: from -1 at its lower border to 1 at its upper one.
float over(float drawn, float inside, float high, float load, vec2 hair) {
    if (inside < -0.3) return drawn;
    float dry = bristles(hair), lit = 0.5 + 0.1 * clamp(high, -1.0, 1.0) + 0.36 * leaves(0.8 * high + 0.25 - dry);
    wood = max(wood, sharp(inside) * leaves(load + 0.5 + min(high, 0.0) - dry));
    return mix(drawn, sharp(inside) * lit * leaves(load + min(high, 0.0) - dry), sharp(inside + 0.3 * noise(0.6 * below) - 0.05));
}

// One of them, whose bark is torn along it: the further it reaches, the later it falls. p: from where it leaves the trunk.
float root(float drawn, vec2 p, float reach, float broad, float own) {
    float x = max(p.x, 0.0) / reach, falls = 4.6 * x * x, winds = noise(vec2(0.45 * p.x, 30.0 * own)) - 0.5;
    float down = falls - 0.2 + 1.6 * winds * min(2.0 * x, 1.0), steep = 9.2 * x / reach;
    float off = (p.y - down) / sqrt(1.0 + steep * steep), along = max(p.x, 0.0) + falls;
    float thick = broad * sqrt(min(along, 1.0)) * max(1.0 - along / (reach + 4.5), 0.0) * (0.7 + 0.6 * noise(vec2(0.8 * along, 30.0 * own)));
    thick -= min(thick, 0.25) * (0.4 * noise(1.4 * below) + 0.12 * noise(5.0 * below)); // no hand is so sure
    return over(drawn, thick - abs(off), -off / max(thick, 0.01), 1.35 - 0.03 * along, vec2(along, 1.6 * off + 9.0 * own));
}

// Earth was painted over it in some places. Nothing is left of it below what a fight shows.
void sink(float drawn) {
    float clear = 2.0 * noise(below * vec2(0.11, 0.2) + seed) + 0.6 - 0.06 * depth;
    float lost = smoothstep(2.6, 5.4, depth + 1.6 * noise(0.5 * below) - 0.8);
    hush = 0.85;
    float seen = leaves(clear - bristles(0.6 * below)) * clamp(clear, 0.3, 1.0) * (1.0 - lost);
    seen *= (1.0 - floats) * smoothstep(2.0, 7.0, ends); // nothing ends with the ground
    float light = drawn * seen, shade = 0.3 * smoothstep(0.08, 0.0, light);
    float body = 0.6 + (2.2 - 0.3 * depth) * (1.0 - light - shade); // no rock shows through it
    finish(mix(rock(), body, smoothstep(0.0, 0.2, wood * seen)), true);
}

void main() {
    begin(torn);
    float number = floor((place.x - first) / apart + 0.5), aside = place.x - first - number * apart, drawn = 0.0;
    for (float i = 0.0; i < 12.0; i++) { // thin ones behind
        float own = hash(vec2(i, number)), side = mod(i, 2.0) * 2.0 - 1.0, thin = step(i, 5.5);
        float reach = (19.0 - 3.0 * mod(i, 6.0)) * (0.75 + 0.4 * own);
        drawn = root(drawn, vec2(side * aside + 0.9 - 2.0 * thin, depth), reach, mix(1.3 + 0.5 * own, 0.45, thin), own);
    }
    rooted = vec4(place.x - aside, 0.0, 13.0, 0.0);
    sink(drawn);
}
