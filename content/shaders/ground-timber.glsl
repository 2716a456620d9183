#include "ground"

// The roots of an old tree: black earth ends in an arch below its foot, and they hang through it.
const float apart = 45.5, first = 14.3; // in the tower of wood its foot is above them wherever somebody fights or rests

// How far inside of earth or of the nearest root a place is, so far below the floor.
float roots(float deep) {
    float number = floor((place.x - first) / apart + 0.5), aside = place.x - first - number * apart, away = abs(aside);
    float side = number + (aside < 0.0 ? 0.3 : 0.7), found = 0.5 + 1.6 * exp(-0.2 * away * away) - deep;
    for (float i = 0.0; i < 5.0; i++) {
        float own = hash(vec2(i, side)), reach = 1.2 + 3.6 * i + 1.6 * own, bent = max(away + 0.7 * (noise(vec2(deep * 0.7, own * 30.0)) - 0.5), 0.0);
        float down = 5.5 * pow(bent / reach, 2.2), steep = 12.1 * pow(bent / reach, 1.2) / reach; // the further it reaches, the later it falls
        float off = (deep - down) / sqrt(1.0 + steep * steep), thick = (0.95 - 0.1 * deep) * (0.5 + 0.6 * own);
        found = max(found, i == 4.0 ? 0.8 - off : thick - abs(off)); // beyond the last one all is earth
    }
    return found;
}

void main() {
    begin(torn);
    grain.y *= 0.4; // a broad brush
    frays = 0.0;
    finish(roots(depth), 0.0);
}
