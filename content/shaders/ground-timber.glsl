#include "sunken"

// The roots of an old tree reach far through black earth, and fork.
const float apart = 45.5, first = 14.3; // in the tower of wood its foot is above them wherever somebody fights or rests

// One of them, whose bark is torn along it: the further it reaches, the later it falls. p: from where it leaves the trunk.
float root(float drawn, vec2 p, float reach, float own) {
    float x = max(p.x, 0.0) / reach, down = 5.0 * pow(x, 2.4) - 0.2 + 0.35 * sin(2.3 * p.x / sqrt(reach) + 20.0 * own) * min(x, 1.0);
    float steep = 12.0 * pow(x, 1.4) / reach, off = (p.y - down) / sqrt(1.0 + steep * steep), along = max(p.x, 0.0) + max(down, 0.0);
    float thick = (1.0 + 0.5 * own) * sqrt(min(along, 1.0)) * pow(max(1.0 - along / (reach + 4.5), 0.0), 0.7) * (0.75 + 0.5 * noise(vec2(0.8 * along, 30.0 * own)));
    return over(drawn, thick - abs(off), -off / max(thick, 0.01), 1.35 - 0.05 * along, vec2(along, 1.6 * off + 9.0 * own));
}

void main() {
    begin(torn);
    float number = floor((place.x - first) / apart + 0.5), aside = place.x - first - number * apart, drawn = 0.0;
    for (float i = 0.0; i < 7.0; i++) {
        float own = hash(vec2(i, number)), side = mod(i, 2.0) * 2.0 - 1.0;
        drawn = root(drawn, vec2(side * aside + 0.9, depth), (18.0 - 2.3 * i) * (0.7 + 0.45 * own), own);
    }
    sink(drawn);
}
