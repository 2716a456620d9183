// Whoever is struck, for a moment: a drawing in ink on bare paper. Its lines run where something dark borders on something light, and eyes stay red.
float lightAt(vec2 away) {
    vec4 found = texture(picture, vec3(uv + away, page));
    return dot(found.rgb, vec3(0.3, 0.59, 0.11)) * smoothstep(0.6, 0.9, found.a);
}

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    vec3 plain = found.rgb / max(found.a, 0.01);
    vec2 across = 1.8 * dFdx(uv), down = 1.8 * dFdy(uv); // on the screen, so that lines are equally thick on everybody
    float lightest = max(max(lightAt(across), lightAt(-across)), max(lightAt(down), lightAt(-down)));
    float line = smoothstep(0.12, 0.4, lightest - dot(plain, vec3(0.3, 0.59, 0.11)));
    found.rgb = mix(mix(fill.rgb, ink, line), plain, fill.g > 0.5 ? smoothstep(0.2, 0.4, plain.r - plain.g) : 0.0) * found.a;
    colour = found * tint * seen();
}
