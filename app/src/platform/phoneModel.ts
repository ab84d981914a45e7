/** What the phone's maker calls it, and its system; a browser tells the little that it knows. */
export const phoneRecord = async () => {
  try {
    const { Device } = await import("@capacitor/device");
    return await Device.getInfo();
  } catch {
    return undefined;
  }
};

export const phoneModel = async (): Promise<string> => {
  const phone = await phoneRecord();
  return phone ? `${phone.model}, ${phone.operatingSystem} ${phone.osVersion}` : "";
};
