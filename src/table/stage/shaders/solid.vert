VARYING vec2 pictureAt;
VARYING float light;

void MAIN()
{
    vec3 normal = normalize(mat3(MODEL_MATRIX) * NORMAL);
    vec3 toEye = normalize(CAMERA_POSITION - (MODEL_MATRIX * vec4(VERTEX, 1.0)).xyz);
    light = brightness * (0.58 + 0.26 * max(normal.y, 0.0) + 0.24 * max(dot(normal, toEye), 0.0));
    pictureAt = vec2(UV0.x, 1.0 - UV0.y);
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
