import type { PhoneKey } from "../account/PhoneKey";

/** The name under which the address of the wall panel's picture is stored. Absent: no camera. */
export const wallCameraKey: PhoneKey = "kestrin_wall_camera_url";
