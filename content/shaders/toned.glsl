// Turns the fibres that `paper` has rendered into the factors for all colours. None is above 1, so the pale fibres are visible only in the dark
// corners of the screen.
// corners: how dark the corners are, from 0 to 1. isPaper: 0 turns the paper off.
uniform float corners, isPaper;

void main() {
    vec4 found = texelFetch(picture, ivec3(uv * vec2(textureSize(picture, 0).xy), 0), 0);
    vec3 tone = min(lightest * found.r * (1.0 - corners * found.g * vec3(0.6, 0.72, 0.95)), 1.0);
    colour = vec4(mix(vec3(1), tone, isPaper), found.a);
}
