#include "ledge"

// A painted thing in the face of the ground: its head is under the edge and in its shade, its foot in the wash that the ground sinks into.
uniform float level; // of the line above it
uniform vec3 below;  // the wash

void main() {
    float weight = weightHere(), past = level - place.y - lipHere(), edge = edgeHere(weight);
    vec4 found = texture(picture, vec3(uv, page)) * vec4(tint.rgb, 1.0);
    found.rgb = mix(found.rgb, ink * found.a, 0.75 * exp(-1.5 * max(past - edge, 0.0)));
    found.rgb = mix(found.rgb, below * found.a, washHere(past, weight));
    colour = found * smoothstep(0.6, 0.9, past / edge);
}
