export { type Crowd, type Device, devices, type DevicesArea } from "./devices";
