in vec2 corner;
in vec3 shine;
out vec4 result;

void main()
{
    float a = max(0.0, 1.0 - length(corner));
    result = vec4(shine * (a * a * a * 0.7 + pow(a, 12.0) * 0.5), 0.0);
}
