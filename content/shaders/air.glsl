// Haze in front of distant objects. Like the sky, it is lightest near the ground, so that no tall object is paler than what is behind it.
uniform vec3 above; // colour of the sky in the upper part of the view
uniform float pale; // strength of the haze, from 0 to 1

// Returns the colour of the haze at the height of this pixel. low: its colour near the ground.
vec3 airOf(vec3 low) { return mix(low, above, 0.9 * smoothstep(3.0, 25.0, place.y)); }

// Returns the colour of a distant solid object behind the haze. bare: brightness of its paper, from 0 to 1; density: ink on it.
vec3 solidFar(float bare, float density) {
    return mix(mix(mix(paper, above, 0.4 - 0.25 * bare), ink, 1.0 - exp(-density)), airOf(paper), 0.5 * pale);
}
