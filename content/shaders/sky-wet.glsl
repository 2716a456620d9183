#include "sky"

// The brush held water to the end: a broad wash that hangs down from above on one side, and a low band that has almost dried away.
void main() {
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0)), side = own < 0.5 ? -1.0 : 1.0;
    vec2 large = place - vec2(side * (15.0 + 7.0 * other), 17.5 + 2.0 * own), low = place - vec2(-side * (14.0 + 8.0 * own), 11.0 + 3.0 * other);
    float wash = pull(large * vec2(-side, 1.0), vec2(34.0, 9.0), seed, 0.25);
    finish(air(), 0.6 * max(wash, 0.45 * pull(low * vec2(side, 1.0), vec2(19.0, 2.2), seed + 5.0, 0.5)));
}
