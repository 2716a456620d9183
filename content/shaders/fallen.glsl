// What the shaders for the death of a character share: `flung` draws his ink, and `severed` his mask.
uniform vec4 way; // x, y: his middle in world units; z, w: direction of the hit, of length 1
uniform vec4 shown; // left, bottom, width and height of the area that his captured images show, in world units
// size: scale of the effect; 1 for characters of usual size. own: a seed.
uniform float size, own;
uniform float ground = -1e9; // height of the ground in world units
uniform float age; // progress of the effect, from 0 to 1

// Returns 1 where inside is above 0, and 0 below. The edge is one pixel wide.
float sharp(float inside) { return clamp(inside / max(fwidth(inside), 0.01) + 0.5, 0.0, 1.0); }

// Converts an offset in world units to one along the hit and across it, in units of size.
vec2 alongBlow(vec2 p) { return vec2(dot(p, way.zw), dot(p, vec2(-way.w, way.z))) / size; }

// Returns the colour of his captured image at a world position. leaf: 0 for all of him, 1 for his mask.
vec4 hisAt(vec2 p, float leaf) {
    vec2 at = vec2(0, 1) + (p - shown.xy) * vec2(1, -1) / shown.zw;
    return clamp(at, 0.0, 1.0) == at ? textureLod(picture, vec3(at, page + leaf), 0.0) : vec4(0);
}

// Returns 1 above the surface of the ground, and 0 below it.
float aboveGround() { return sharp(place.y - ground + 0.4); }
