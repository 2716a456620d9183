// Whoever fights the swordswoman: only she is as white as bare paper, they are bone, and whoever comes close to her is a little less black.
// What is red on them threatens her, and stays as strong as it is.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    vec3 washed = mix(found.rgb, paper * found.a, fill.a) * fill.rgb;
    found.rgb = mix(washed, found.rgb, smoothstep(0.08, 0.25, found.r - found.g));
    colour = found * tint * seen();
}
