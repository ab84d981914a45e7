import { createStore } from "zustand/vanilla";

/** How many devices can be controlled without the cloud, for views that are on screen before the code for that is. */
export const localDeviceCount = createStore(() => 0);
