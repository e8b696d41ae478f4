out vec4 result;
uniform vec4 hull;

void main()
{
    result = vec4(hull.yzw, 1.0);
}
