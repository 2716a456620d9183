// Last step of post-processing if there is neither lens distortion nor colour grading. Otherwise see `develop`.
uniform vec4 vignette; // rgb: colour of the corners; a: its strength

void main() {
    ivec3 pixel = ivec3(uv * vec2(textureSize(picture, 0).xy), 0);
    vec3 c = texelFetch(picture, pixel, 0).rgb;
    vec4 found = texelFetch(sheet, pixel, 0);
    c = mix(c, vignette.rgb, vignette.a * cornerOf(uv)) * found.rgb;
    colour = vec4(c + (found.a - 0.5) / 255.0, 1); // dithering, against visible steps of soft shades
}
