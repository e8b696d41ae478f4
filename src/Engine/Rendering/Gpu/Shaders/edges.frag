out vec4 result;
uniform sampler2D drawn;

// Smooths the stairs of a picture that was drawn without samples: finds in which direction an edge runs, and blurs along it.
void main()
{
    const vec3 weights = vec3(0.35, 0.5, 0.15);
    vec2 texel = 1.0 / picture.xy, at = gl_FragCoord.xy * texel;
    float a = dot(textureLod(drawn, at + vec2(-0.5, -0.5) * texel, 0.0).rgb, weights), b = dot(textureLod(drawn, at + vec2(0.5, -0.5) * texel, 0.0).rgb, weights);
    float c = dot(textureLod(drawn, at + vec2(-0.5, 0.5) * texel, 0.0).rgb, weights), d = dot(textureLod(drawn, at + vec2(0.5, 0.5) * texel, 0.0).rgb, weights);
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    // The flatter a stair, the longer its steps; where there is hardly an edge, the picture stays as it is.
    along = clamp(along / (min(abs(along.x), abs(along.y)) * 2.0 + 0.05), -2.0, 2.0) * smoothstep(0.02, 0.08, length(along)) * 0.4;
    result = (textureLod(drawn, at + along * texel, 0.0) + textureLod(drawn, at - along * texel, 0.0)) * 0.5;
}
