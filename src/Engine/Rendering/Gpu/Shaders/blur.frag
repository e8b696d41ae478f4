out vec4 result;
uniform sampler2D drawn;
uniform vec4 spread; // xy: the way to the farthest point that counts; zw: a pixel of the result

// Blurs in one direction.
void main()
{
    const float weights[5] = float[](0.2042, 0.1802, 0.1238, 0.0663, 0.0276);
    vec2 at = gl_FragCoord.xy * spread.zw;
    result = textureLod(drawn, at, 0.0) * weights[0];
    for (int i = 1; i < 5; i++)
    {
        vec2 aside = spread.xy * float(i) / 4.0;
        result += (textureLod(drawn, at + aside, 0.0) + textureLod(drawn, at - aside, 0.0)) * weights[i];
    }
}
