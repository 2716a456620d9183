// Colour that has soaked into a rectangle from its edges, with an uneven border. The tint is the colour.
void main() {
    vec2 away = pow(abs(uv * 2.0 - 1.0), vec2(3.0));
    float soaked = length(away) + 0.7 * (cloud(uv * vec2(7.0, 4.0)) - 0.5) + 0.1 * (cloud(uv * vec2(44.0, 25.0)) - 0.5);
    colour = tint * smoothstep(0.6, 1.4, soaked);
}
