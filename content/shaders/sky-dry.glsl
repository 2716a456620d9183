#include "sky"

// One wash from a corner, laid with a brush that ran dry, and a thin answer across from it. Sun and moon stay bare.
void main() {
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0)), side = own < 0.5 ? -1.0 : 1.0;
    vec2 large = place - vec2(side * (13.0 + 6.0 * other), 19.0 + 2.5 * own), small = place - vec2(-side * (17.0 + 7.0 * own), 14.5 + 3.0 * other);
    float wash = pull(large * vec2(-side, 1.0), vec2(26.0, 6.5), seed, 1.0);
    wash = max(wash, 0.6 * pull(small * vec2(side, 1.0), vec2(13.0, 1.8), seed + 5.0, 1.0));
    finish(air(), 0.7 * wash);
}
