VARYING vec2 pictureAt;
VARYING vec4 tint;
VARYING float light;

void MAIN()
{
    vec4 place = INSTANCE_MODEL_MATRIX * vec4(VERTEX, 1.0);
    vec3 normal = normalize(mat3(INSTANCE_MODEL_MATRIX) * NORMAL);
    vec3 toEye = normalize(CAMERA_POSITION - place.xyz);
    // A lamp above, and enough light from the player's side to read every face.
    light = INSTANCE_COLOR.a * (0.60 + 0.21 * max(normal.y, 0.0) + 0.33 * max(dot(normal, toEye), 0.0));
    tint = vec4(INSTANCE_COLOR.rgb, INSTANCE_DATA.z);
    pictureAt = INSTANCE_DATA.xy + vec2(UV0.x, 1.0 - UV0.y) * INSTANCE_DATA.zw;
    POSITION = VIEWPROJECTION_MATRIX * place;
}
