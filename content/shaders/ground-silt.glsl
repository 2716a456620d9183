#include "ground"

// The bank of a river. What the water left on it are a few long lines, one for each flood.
void main() {
    begin(torn);
    float waves = 0.5 * sin(uv.x * 0.14 + 3.0 * noise(vec2(uv.x * 0.05, seed))) + 0.12 * noise(vec2(uv.x * 0.5, seed));
    finish(layers(vec2(uv.x, depth + waves - 2.1), 1.1, 0.22));
    // the river has it
    colour *= smoothstep(9.0, 2.5, depth + 4.0 * smoothstep(7.0, 0.0, ends) * smoothstep(0.0, 1.0, depth) + 1.5 * sway(place * 0.3));
}
