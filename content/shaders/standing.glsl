// Painted things of a place. Those in the distance lose their feet in mist.
uniform float lost = -1e9; // nothing is seen below this height
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a);
    colour = found * tint * smoothstep(lost + 0.3, lost + 5.0, place.y + 1.2 * (cloud(place * vec2(0.3, 0.8)) - 0.5));
}
