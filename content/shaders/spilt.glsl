#include "hero"

// Ink that was thrown: pictures of it are the denser the deeper they are, and get their colour from the tint. As that fades they dry from their
// borders, so that tongues become threads and drops, but what is left has its full colour. A fine rim parts it from what is like it.
uniform float bare; // so many units round her it leaves to the paper: she is as black as it is

void main() {
    const float border = 0.16; // as dense is a picture there
    float near = bare > 0.0 ? smoothstep(3.0 * bare, bare, fromHer()) : 0.0;
    float deep = texture(picture, vec3(uv, page)).a, gone = mix(1.0, border, tint.a) + near;
    float pixels = (deep - gone) / max(fwidth(deep), 0.004); // to the border
    vec3 full = tint.rgb / max(tint.a, 0.001), rim = full.g > 0.7 ? ink : paper;
    colour = vec4(mix(rim, full, clamp(pixels + 0.5, 0.0, 1.0)), 1) * clamp(pixels + 1.5, 0.0, 1.0) * step(0.01, tint.a) * seen();
}
