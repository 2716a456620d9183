// Pictures, figures and letters: tinted, and covered by a plain colour as far as a flash demands.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a);
    colour = found * tint * seen();
}
