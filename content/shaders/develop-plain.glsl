// The last step from the painted world to the screen, without lens and grading: as develop.glsl otherwise.
uniform vec4 vignette;

void main() {
    ivec3 pixel = ivec3(uv * vec2(textureSize(picture, 0).xy), 0);
    vec3 c = texelFetch(picture, pixel, 0).rgb;
    vec4 found = texelFetch(sheet, pixel, 0);
    c = mix(c, vignette.rgb, vignette.a * cornerOf(uv)) * found.rgb;
    colour = vec4(c + (found.a - 0.5) / 255.0, 1);
}
