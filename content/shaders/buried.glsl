#include "ledge"

// A painted thing in the face of the ground: its head is under the edge and in its shade, its foot in the wash that the ground sinks into.
// It is drawn in the ink of the place on its soil: in colours of its own it would look pasted on.
uniform float level; // of the line above it
uniform vec3 below;

// 0..1: how much of it the soil leaves to see. Where clods lie over it the brush ran dry.
float uncovered(float past, float walled) {
    vec2 leaning = vec2(place.x + 0.7 * past, past); // the way earth breaks off
    float bare = smoothstep(0.26, 0.4, cloud(leaning * vec2(0.6, 0.42) + seed) + 0.2 * walled), threads = noise(leaning * vec2(1.0, 9.0));
    return smoothstep(0.0, 0.2, threads + 1.6 * bare - 0.7);
}

void main() {
    float walled = step(0.01, stairs), weight = weightHere(), past = level - place.y - lipHere(), edge = edgeHere(weight);
    // A smaller copy: its lines have run a little. The hairs that laid the earth have parted over it.
    float hairs = smoothstep(0.25, 0.65, noise(place * vec2(0.35, 12.0) + seed));
    vec4 found = mix(0.25, 0.65, hairs) * textureLod(picture, vec3(uv, page), 0.8);
    float light = dot(found.rgb, vec3(0.33)) / max(found.a, 0.005), drawn = smoothstep(0.1, 0.75, light);
    vec3 soil = mix(paper, below, 0.3) * mix(0.8, 1.0, walled);
    found.rgb = mix(ink, soil, drawn) * found.a;
    found *= mix(0.85, mix(0.18, 0.5, walled), drawn) * uncovered(past, walled); // the layers of rock and soil run on over it
    found.rgb = mix(found.rgb, ink * found.a, 0.75 * exp(-1.5 * max(past - edge, 0.0)));
    colour = found * (1.0 - washHere(past, weight)) * smoothstep(0.6, 0.9, past / edge);
}
