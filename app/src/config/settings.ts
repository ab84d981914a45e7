const simulator = "http://localhost:4600";

const text = (name: string, fallback: string) => {
  const value: unknown = import.meta.env[name];
  return typeof value === "string" ? value : fallback;
};

/**
 * What is fixed when the app is built, taken from the environment. The defaults lead to the simulator.
 * An empty path hides the feature that needs it.
 */
export const settings = {
  /** Address of the platform server that the app starts with. */
  platformUrl: text("VITE_PLATFORM_URL", simulator),
  /** Public cloud host of the platform's maker: a stored address on it moves to `platformUrl`. */
  vendorCloudHost: text("VITE_VENDOR_CLOUD_HOST", "cloud.orvanta.example"),
  /** Base address of the brand backend. */
  brandUrl: text("VITE_BRAND_URL", `${simulator}/brand`),
  /** Base address of the brand's web application, shown inside the app. */
  webUrl: text("VITE_WEB_URL", `${simulator}/web`),
  packageName: text("VITE_PACKAGE_NAME", "com.kestrin.app"),
  version: text("VITE_APP_VERSION", "1.0.0"),
  build: text("VITE_APP_BUILD", "1"),
} as const;
