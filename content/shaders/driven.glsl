// Drifting clouds: strokes of a dry brush, side by side, that end in single bristles.

// _CloudAlpha: opacity from 0 to 1. foot: height in world units at which the clouds begin; they are complete 14 units higher.
uniform float _CloudAlpha, foot;
uniform vec4 _BaseColor = vec4(1); // colour of the paper of clouds by day, and of the glowing edges by night
uniform float _UnscaleTime; // seconds, which also pass during pauses
// Scale and offset of the pattern. Only x and y are used.
uniform vec4 _CloudTilling = vec4(1, 0.7, 0, 0), _CloudOffsetAll = vec4(0, 0.5, 0, 0);

// Returns how wet the brush was here. Below 0 it has left no ink. p: position in the pattern.
float pulls(vec2 p) {
    float high = smoothstep(foot, foot + 14.0, place.y) * smoothstep(0.0, 0.15, uv.x) * smoothstep(1.0, 0.85, uv.x), wet = -9.0;
    p.y += 0.3 * noise(vec2(p.x * 0.8, 3.0));
    float hair = 0.4 * noise(p * vec2(1.3, 28.0)) + 0.35 * noise(p * vec2(2.5, 80.0)) + 0.25 * noise(p * vec2(6.0, 170.0)) - 0.5;
    for (float i = 0.0; i < 2.0; i++) { // two rows of strokes, the second between the first
        vec2 at = p * vec2(0.42, 2.6) + 0.5 * i;
        float row = floor(at.y);
        at.x += 7.3 * hash(vec2(row, i));
        float along = fract(at.x), across = 2.0 * fract(at.y) - 1.0, chance = hash(vec2(floor(at.x), row + 9.0 * i));
        float full = 1.4 * (1.0 - abs(across)) - 2.4 * along * along - 0.8 * chance + 1.7 * hair;
        // The last term lets bristles begin at different places. Otherwise all strokes would have a straight edge.
        wet = max(wet, min(full, 40.0 * (along + 0.2 * hair - 0.1)));
    }
    return wet - 1.6 * (1.0 - high);
}

// Returns the opacity of the ink. wet: result of pulls().
float laid(float wet) { return smoothstep(0.0, 0.3, wet); }

// Returns the position of this pixel in the pattern. speed: how fast the clouds drift to the left.
vec2 pattern(float speed) {
    return vec2(place.x * 0.045 + _UnscaleTime * speed, (1.0 - uv.y) * 6.4) * _CloudTilling.xy + _CloudOffsetAll.xy;
}
