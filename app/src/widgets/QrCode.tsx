import { useQuery } from "@tanstack/react-query";
import styles from "./QrCode.module.css";

/** A QR code, always dark on white: many scanners read nothing else. */
export const QrCode = ({ text, label }: { text: string; label: string }) => {
  const { data: svg } = useQuery({
    queryKey: ["qr", text],
    queryFn: async () => (await import("qrcode")).toString(text, { type: "svg", margin: 0 }),
    gcTime: 0,
  });
  return (
    <div className={styles.code}>
      {svg && <img alt={label} src={`data:image/svg+xml,${encodeURIComponent(svg)}`} />}
    </div>
  );
};
