// Whoever fights the swordswoman: only she is as white as bare paper, they are bone. What is red on them threatens her, and stays as strong as it is.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    found.rgb = mix(found.rgb * fill.rgb, found.rgb, smoothstep(0.08, 0.25, found.r - found.g));
    colour = found * tint * seen();
}
