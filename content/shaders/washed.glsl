// Whoever fights the swordswoman: only she is as white as bare paper, they are bone. What is red on them threatens her, and stays as strong as it is.
// Only she is black all over, too: where fill isn't transparent their black is a grey wash, which has dried along its edge.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    vec3 plain = found.rgb / max(found.a, 0.01);
    float red = plain.r - plain.g;
    float wet = smoothstep(0.62, 0.9, textureLod(picture, vec3(uv, page), 3.0).a) * (0.8 + 0.4 * sway(place * 0.9));
    vec3 wash = mix(ink, vec3(0.32, 0.315, 0.31), wet);
    found.rgb = mix(found.rgb, wash * found.a, fill.a * smoothstep(0.3, 0.16, plain.g) * smoothstep(0.1, 0.06, red));
    found.rgb = mix(found.rgb * fill.rgb, found.rgb, smoothstep(0.08, 0.25, found.r - found.g));
    colour = found * tint * seen();
}
