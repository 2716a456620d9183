// Dusk that comes in from the borders of the view, and leaves the middle lighter. Its opacity says how far it has come.
uniform vec4 view;
void main() {
    vec2 away = (place - view.xy) / view.zw * 2.0 - 1.0;
    float late = 1.0 - 0.55 * length(away) + 0.5 * (cloud(place * 0.09) - 0.5);
    float amount = smoothstep(0.0, 0.5, tint.a * 1.5 - late);
    vec3 wash = mix(vec3(0.47, 0.46, 0.43), vec3(0.15, 0.15, 0.16), smoothstep(0.3, 1.5, length(away))) * (0.9 + 0.25 * (cloud(place * 0.2 + 3.0) - 0.5));
    amount *= 0.93;
    colour = vec4(wash * amount, amount);
}
