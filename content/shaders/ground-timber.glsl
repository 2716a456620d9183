#include "ground"

// Earth with the roots of old trees, which spread far and fork.

// Distance between two trees, and x position of one of them. In the wooden tower they are above all fights and rests.
const float apart = 45.5, first = 14.3;

float wood = 0.0; // how much of this pixel is root, from 0 to 1, whether it is lit or not

// Paints a root over what was drawn before, and returns the new brightness, from 0 to 1. Its upper side is lit, its lower one fades into the dark,
// and in places a thin line of ink separates it from what is behind it.
// drawn: brightness before; inside: distance from its outline; high: from -1 at its lower edge to 1 at its upper one; load: wetness of the brush;
// hair: position along the bristles and across them.
float paintOver(float drawn, float inside, float high, float load, vec2 hair) {
    if (inside < -0.3) return drawn;
    float dry = bristles(hair), lit = 0.5 + 0.1 * clamp(high, -1.0, 1.0) + 0.36 * leaves(0.8 * high + 0.25 - dry);
    wood = max(wood, sharp(inside) * leaves(load + 0.5 + min(high, 0.0) - dry));
    return mix(drawn, sharp(inside) * lit * leaves(load + min(high, 0.0) - dry), sharp(inside + 0.3 * noise(0.6 * below) - 0.05));
}

// Paints a root that bends down the farther it gets from the trunk. p: offset from the trunk; reach: its length to the side; broad: half its
// thickness; own: a seed.
float root(float drawn, vec2 p, float reach, float broad, float own) {
    float x = max(p.x, 0.0) / reach, falls = 4.6 * x * x, winds = noise(vec2(0.45 * p.x, 30.0 * own)) - 0.5;
    float down = falls - 0.2 + 1.6 * winds * min(2.0 * x, 1.0), steep = 9.2 * x / reach;
    float off = (p.y - down) / sqrt(1.0 + steep * steep), along = max(p.x, 0.0) + falls;
    float thick = broad * sqrt(min(along, 1.0)) * max(1.0 - along / (reach + 4.5), 0.0) * (0.7 + 0.6 * noise(vec2(0.8 * along, 30.0 * own)));
    thick -= min(thick, 0.25) * (0.4 * noise(1.4 * below) + 0.12 * noise(5.0 * below)); // irregular edges
    return paintOver(drawn, thick - abs(off), -off / max(thick, 0.01), 1.35 - 0.03 * along, vec2(along, 1.6 * off + 9.0 * own));
}

// Hides parts of the roots in earth, and everything below the depth that is visible in fights. Then writes the colour of the pixel.
void finishWithRoots(float drawn) {
    float clear = 2.0 * noise(below * vec2(0.11, 0.2) + seed) + 0.6 - 0.06 * depth;
    float lost = smoothstep(2.6, 5.4, depth + 1.6 * noise(0.5 * below) - 0.8);
    hush = 0.85;
    float seen = leaves(clear - bristles(0.6 * below)) * clamp(clear, 0.3, 1.0) * (1.0 - lost);
    seen *= (1.0 - floats) * smoothstep(2.0, 7.0, ends); // the roots fade out before the ground ends
    float light = drawn * seen, shade = 0.3 * smoothstep(0.08, 0.0, light);
    float body = 0.6 + (2.2 - 0.3 * depth) * (1.0 - light - shade); // the root hides the rock
    finish(mix(rock(), body, smoothstep(0.0, 0.2, wood * seen)), true);
}

void main() {
    begin(torn);
    float number = floor((place.x - first) / apart + 0.5), aside = place.x - first - number * apart, drawn = 0.0;
    for (float i = 0.0; i < 12.0; i++) { // thin roots first, because they are behind the others
        float own = hash(vec2(i, number)), side = mod(i, 2.0) * 2.0 - 1.0, thin = step(i, 5.5);
        float reach = (19.0 - 3.0 * mod(i, 6.0)) * (0.75 + 0.4 * own);
        drawn = root(drawn, vec2(side * aside + 0.9 - 2.0 * thin, depth), reach, mix(1.3 + 0.5 * own, 0.45, thin), own);
    }
    rooted = vec4(place.x - aside, 0.0, 13.0, 0.0);
    finishWithRoots(drawn);
}
