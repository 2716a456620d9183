#include "ground"

// The roots of the tree that stands behind fights: black earth ends in an arch below its foot, and they hang through it.
const float apart = 45.5, first = 14.3; // they are strewn so that the foot is above them wherever somebody fights or rests

// How far inside of the nearest root a place is.
float roots(vec2 p) {
    float number = floor((place.x - first) / apart + 0.5), aside = place.x - first - number * apart, side = number + (aside < 0.0 ? 0.3 : 0.7), away = abs(aside);
    float found = 0.5 + 1.6 * exp(-0.2 * away * away) - p.y;
    for (float i = 0.0; i < 5.0; i++) {
        float own = hash(vec2(i, side)), reach = 1.2 + 3.6 * i + 1.6 * own, bent = max(away + 0.7 * (noise(vec2(p.y * 0.7, own * 30.0)) - 0.5), 0.0);
        float down = 5.5 * pow(bent / reach, 2.2), steep = 12.1 * pow(bent / reach, 1.2) / reach;
        float off = (p.y - down) / sqrt(1.0 + steep * steep), thick = (0.95 - 0.1 * p.y) * (0.5 + 0.6 * own);
        float within = i == 4.0 ? 0.8 - off : thick - abs(off); // beyond the last one all is earth
        if (within <= found) continue;
        found = within;
        grain = i == 4.0 ? p : vec2(away + p.y + 9.0 * i, 1.3 * off);
    }
    return found;
}

void main() {
    begin(torn);
    frays = 0.0;
    finish(roots(below), 0.0);
}
