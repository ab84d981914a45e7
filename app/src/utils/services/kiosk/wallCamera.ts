import type { PhoneKey } from "../account/storedKeys";

/** Where the secure store holds the address of the picture that the wall panel shows. Absent: no camera. */
export const wallCameraKey: PhoneKey = "kestrin_wall_camera_url";
