#include "ledge"

// A painted thing in the face of the ground: its head is under the edge and in its shade, its foot in the wash that the ground sinks into.
// Little more than its ink is laid over the soil, thinly, and soil lies over much of it: with a whole outline it would look pasted on.
uniform float level; // of the line above it

// 0..1: how much of it the soil leaves to see. Clods hide whole parts, and next to them the brush ran dry. Walls let more be seen.
float uncovered(float past, float walled) {
    vec2 leaning = vec2(place.x + 0.7 * past, past); // the way earth breaks off
    float bare = smoothstep(0.36, 0.6, cloud(leaning * vec2(0.6, 0.42) + seed) + 0.1 * walled), threads = noise(leaning * vec2(5.0, 0.9));
    return bare * smoothstep(0.0, 0.35, threads + 1.5 * bare - 0.6);
}

void main() {
    float walled = step(0.01, stairs), weight = weightHere(), past = level - place.y - lipHere(), edge = edgeHere(weight);
    vec4 found = texture(picture, vec3(uv, page));
    float light = dot(found.rgb, vec3(0.33)) / max(found.a, 0.01);
    found.rgb = mix(found.rgb, vec3(light * found.a), 0.6) * tint.rgb; // colours have faded down there
    float paperLeft = mix(0.24, 0.5, walled); // no joints run through what is built in
    found *= mix(0.64, paperLeft, smoothstep(0.25, 0.9, light)) * uncovered(past, walled);
    found.rgb = mix(found.rgb, ink * found.a, 0.75 * exp(-1.5 * max(past - edge, 0.0)));
    colour = found * (1.0 - washHere(past, weight)) * smoothstep(0.6, 0.9, past / edge);
}
