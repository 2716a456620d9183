// Thin mist that drifts slowly over a painting. The tint is its colour.
uniform float _UnscaleTime; // seconds, which also pass during pauses

void main() {
    vec2 p = place * vec2(0.22, 0.7) + vec2(_UnscaleTime * 0.035, 0.0);
    float mass = cloud(p + 0.9 * cloud(p * 0.7 - vec2(_UnscaleTime * 0.02, 3.0)));
    colour = tint * (0.35 + 0.65 * smoothstep(0.35, 0.7, mass));
}
