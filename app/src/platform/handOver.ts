/** What the widget and the messages of a closed app need: they read it by themselves, see `app/build/android/java`. */
export const handOver = async (key: "favourites" | "quietHours", value: string): Promise<void> => {
  const { WidgetBridgePlugin } = await import("capacitor-widget-bridge");
  await WidgetBridgePlugin.setItem({ group: "kestrin_widget", key, value });
};
