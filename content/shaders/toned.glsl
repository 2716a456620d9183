// The sheet as it tints what lies on it: pale fibres are brighter than bare paper, which shows in the dark corners.
uniform float corners, isPaper;

void main() {
    vec4 found = texelFetch(picture, ivec3(uv * vec2(textureSize(picture, 0).xy), 0), 0);
    vec3 tone = min(lightest * found.r * (1.0 - corners * found.g * vec3(0.6, 0.72, 0.95)), 1.0);
    colour = vec4(mix(vec3(1), tone, isPaper), found.a);
}
