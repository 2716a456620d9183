#include "ledge"

// A painted thing in the face of the ground: its head is under the edge and in its shade, its foot in the wash that the ground sinks into.
uniform float level; // of the line above it

void main() {
    float weight = weightHere(), past = level - place.y - lipHere(), edge = edgeHere(weight);
    vec4 found = texture(picture, vec3(uv, page)) * vec4(tint.rgb, 1.0);
    found.rgb = mix(found.rgb, ink * found.a, 0.75 * exp(-1.5 * max(past - edge, 0.0)));
    colour = found * smoothstep(0.6, 0.9, past / edge) * (1.0 - washHere(past, weight));
}
