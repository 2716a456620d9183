#include "daylight"

// A ray of light in a hall. uv: position from the middle of its lower end in world units; tint: height, units to the right for each unit upwards, a
// random seed, and the strength.
uniform vec3 light; // colour of the ray

void main() {
    float up = uv.y / tint.x, aside = uv.x - uv.y * tint.y, broad = tint.x * mix(0.11, 0.06, up);
    float ends = 0.25 * noise(vec2(aside * 1.3 + tint.z, 3.0)) + 0.1 * noise(vec2(aside * 6.0, tint.z)); // the lower end fades out
    float amount = 0.55 * tint.w * bare(aside, uv.y, broad, tint.z) * smoothstep(0.0, 0.5, up - ends) * smoothstep(1.0, 0.9, up);
    colour = vec4(light, 0.35) * amount;
}
