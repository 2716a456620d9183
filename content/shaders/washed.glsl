#include "hero"

// A common enemy. Only the hero is as white as paper, so his white parts have the colour of fill, and close to her his dark parts get lighter. The
// lower the alpha of fill, the paler all of him is. His red parts stay as they are, because red means danger.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float threat = smoothstep(0.08, 0.25, found.r - found.g), close = smoothstep(3.2, 1.0, fromHer());
    vec3 bone = mix(found.rgb, vec3(found.a), 0.5 * close) * fill.rgb;
    bone = mix(fill.rgb * found.a, bone, fill.a);
    found.rgb = mix(bone, found.rgb, threat);
    colour = found * tint * seen();
}
