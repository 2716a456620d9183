// For effects that must not hide the hero: where they are in front of her, their shaders make them transparent or bright.

// x, y: the hero's position; z: height of the ground below her; w: the same, but at most 6 units below her. In world units.
uniform vec4 _HeroPlace = vec4(1e9, 1e9, -1e9, 0);

// Returns the distance from the hero in world units. Vertical distances count less, because she is taller than wide.
float fromHer() { return length((place - _HeroPlace.xy) * vec2(1.0, 0.85)); }
// Returns 0 if the ground is at most 6 units below the hero, and 1 from 7 units on.
float flies() { return clamp(_HeroPlace.w - _HeroPlace.z, 0.0, 1.0); }
