#include "hero"

// Whoever fights the swordswoman: only she is as white as bare paper, they are bone; and where they close in on her, only she is black.
// The weaker its fill is, the paler is all of it. What is red on them threatens her, and stays as strong as it is.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float threat = smoothstep(0.08, 0.25, found.r - found.g), close = smoothstep(3.2, 1.0, fromHer());
    vec3 bone = mix(found.rgb, vec3(found.a), 0.5 * close) * fill.rgb;
    bone = mix(fill.rgb * found.a, bone, fill.a);
    found.rgb = mix(bone, found.rgb, threat);
    colour = found * tint * seen();
}
