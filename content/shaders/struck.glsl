// Whoever is struck, for a moment: what was black of him is bare paper, and the light lines on it are ink.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float light = dot(found.rgb, vec3(0.3, 0.59, 0.11)) / max(found.a, 0.01);
    found.rgb = mix(fill.rgb, ink, smoothstep(0.42, 0.72, light)) * found.a;
    colour = found * tint * seen();
}
