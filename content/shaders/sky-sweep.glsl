#include "sky"

// A cloud of one stroke with the broadest brush, and a second, narrower stroke that was painted into the wet first one.
void main() {
    vec2 p = alongPulls();
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0));
    float along = max((30.0 + p.x * away()) / (46.0 + 12.0 * own), begun), across = (23.0 - 4.0 * other - p.y) / (4.5 - 2.2 * min(along, 1.0));
    lay(above * above, 0.5 * stroke(along, across, seed) + 0.35 * stroke(along * 1.3, 2.2 * across + 0.6, seed + 5.0));
}
