import { useQuery } from "@tanstack/react-query";
import type { QRCodeToStringOptions } from "qrcode";
import styles from "./QrCode.module.css";

/** The address of a picture of the code, always dark on white: many scanners read nothing else. */
export const useQrPicture = (text: string, options: QRCodeToStringOptions = { margin: 0 }) =>
  useQuery({
    queryKey: ["qr", text, options],
    queryFn: async () => {
      const svg = await (await import("qrcode")).toString(text, { ...options, type: "svg" });
      return `data:image/svg+xml,${encodeURIComponent(svg)}`;
    },
    gcTime: 0,
  });

export const QrCode = ({ text, label }: { text: string; label: string }) => {
  const { data: picture } = useQrPicture(text);
  return <div className={styles.code}>{picture && <img alt={label} src={picture} />}</div>;
};
