/** What the phone's maker calls it, with its system; a browser tells the little that it knows. */
export const phoneModel = async (): Promise<string> => {
  try {
    const { Device } = await import("@capacitor/device");
    const { model, operatingSystem, osVersion } = await Device.getInfo();
    return `${model}, ${operatingSystem} ${osVersion}`;
  } catch {
    return "";
  }
};
