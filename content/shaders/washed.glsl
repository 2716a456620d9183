// Whoever fights the swordswoman: only she is as white as bare paper, they are bone. Close to her all that is grey on them sinks towards the black,
// and what is left is one dark shape with a mask. What is red on them threatens her, and stays as strong as it is.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float light = found.g / max(found.a, 0.01);
    vec3 washed = mix(found.rgb, min(found.rgb, ink * found.a), 0.8 * fill.a * smoothstep(0.75, 0.6, light)) * fill.rgb;
    found.rgb = mix(washed, found.rgb, smoothstep(0.08, 0.25, found.r - found.g));
    colour = found * tint * seen();
}
