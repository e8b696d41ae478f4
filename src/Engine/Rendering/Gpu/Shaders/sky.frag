in vec3 way;
out vec4 result;

float hash(vec2 p)
{
    return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453);
}

float noise(vec2 p)
{
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
}

void main()
{
    vec3 d = normalize(way);
    float up = max(d.y, 0.0), stars = zenith.w;
    vec3 c = mix(horizon.rgb, zenith.rgb, 1.0 - pow(1.0 - min(up * 1.5, 1.0), 2.2));
    float s = max(dot(d, sunDisc.xyz), 0.0);
    c += sunGlow.rgb * (pow(s, 5.0) * 0.35 + pow(s, 60.0) * 0.6 + smoothstep(0.9988, 0.9992, s) * 3.0);
    float covered = 0.0;
    if (sunGlow.w > 0.0 && d.y > 0.02)
    {
        vec2 q = d.xz / (d.y + 0.16) * 0.75 + vec2(2.0 + cloudShade.w, 7.0);
#ifdef FAST
        float cloud = noise(q) * 0.62 + noise(q * 2.3 + 3.7) * 0.38;
#else
        float cloud = noise(q) * 0.55 + noise(q * 2.1 + 3.7) * 0.3 + noise(q * 4.3 + 9.1) * 0.15;
#endif
        covered = smoothstep(0.50, 0.60, cloud) * smoothstep(0.02, 0.16, d.y) * sunGlow.w;
        c = mix(c, mix(cloudShade.rgb, cloudLight.rgb, smoothstep(0.56, 0.70, cloud)), covered * mix(0.85, 0.10, stars));
    }
    if (stars > 0.0)
    {
        float m = dot(d, moon), disc = smoothstep(0.99930, 0.99942, m);
        vec2 face = vec2(d.x - moon.x, d.y - moon.y) * 46.0;
        vec2 a = face + vec2(0.5, -0.4), b = face - vec2(0.6, 0.3), e = face + vec2(-0.1, 0.7);
        float seas = min(3.0 * (max(0.5 - dot(a, a), 0.0) + max(0.25 - dot(b, b), 0.0) + max(0.3 - dot(e, e), 0.0)), 1.0);
        // Multiplied up, since powers are dear where a processor draws.
        float near = max(m, 0.0);
        near *= near;
        near *= near;
        near *= near;
        float wide = near * near, tight = wide * wide;
        tight *= tight * tight;
        vec3 glow = vec3(0.45, 0.40, 0.80) * (tight * 0.38 + wide * 0.13);
        c += stars * (1.0 - covered * 0.6) * (glow + disc * mix(vec3(1.5, 1.38, 1.08), vec3(0.95, 0.86, 0.85), seas * 0.75));
#ifdef FAST
        vec2 grid = d.xy / (abs(d.z) + 0.3) * 50.0;
#else
        vec2 grid = vec2(atan(d.x, d.z), asin(clamp(d.y, -1.0, 1.0))) * 42.0;
#endif
        vec2 id = floor(grid);
        float bright = hash(id);
        vec2 f = fract(grid) - 0.5 - 0.35 * (vec2(hash(id + 7.0), hash(id + 13.0)) - 0.5);
        c += (1.0 - smoothstep(0.0, 0.11, length(f))) * step(0.86, bright) * stars * vec3(1.0, 0.93, 0.8) * (0.35 + bright * 0.9) * smoothstep(0.03, 0.3, up) * (1.0 - covered);
    }
    c = tone(c, gl_FragCoord.xy);
    result = vec4(mix(vec3(dot(c, vec3(0.3, 0.6, 0.1))), c, 1.2), 1.0);
}
