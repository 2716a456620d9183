#include "sky"

// A single sweep of the broadest brush, down from above and out over the land, and a second, narrower one in it before that had dried.
void main() {
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0));
    float along = (30.0 + place.x * away()) / (46.0 + 12.0 * own), on = min(along, 1.0);
    float middle = 25.0 - (13.0 + 5.0 * other) * on + 4.0 * on * on + 1.6 * (noise(vec2(on * 4.0, seed)) - 0.5);
    float across = (middle - place.y) / (4.5 * (1.0 - 0.5 * on));
    along = max(along, begun);
    lay(0.4 * stroke(along, across, seed) + 0.3 * stroke(along * 1.3, 2.2 * across + 0.6, seed + 5.0));
}
