// The default shader, for images, figures and text: a texture, multiplied by the tint and covered by the colour of fill.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a);
    colour = found * tint * seen();
}
