import type { OrvantaClient } from "@kestrin/client";
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useServices } from "@/core/context/services";
import { toDataUrl } from "@/platform/files/base64";
import { serverFetch } from "@/platform/net/http";
import { ovImageSource } from "./ovImageSource";

interface Props {
  /** As records have it: a reference to an image that the platform keeps, a web address or a data URL. */
  image: string | undefined;
  className?: string | undefined;
}

/**
 * An image of a platform record, next to a text that names it. If there is none or it can't be shown, its place stays
 * empty.
 */
export const OvImage = ({ image = "", className }: Props) => {
  const { client } = useServices();
  const source = ovImageSource(image, client.serverAddress);
  const kept = useQuery({
    queryKey: ["ovImage", source?.url],
    queryFn: () => fetchImage(client, source!.url),
    enabled: source?.from === "platform" && client.getAccessToken() !== undefined,
    staleTime: Infinity,
  });
  const [broken, setBroken] = useState<string>();
  const url = source?.from === "platform" ? kept.data : source?.url;

  if (!url || url === broken) return <span className={className} style={{ display: "inline-block" }} />;
  // In an <img>, scripts inside an SVG don't run.
  return (
    <img
      src={url}
      alt=""
      className={className}
      decoding="async"
      referrerPolicy="no-referrer"
      onError={() => setBroken(url)}
    />
  );
};

const fetchImage = async (client: OrvantaClient, url: string) => {
  if (!client.isJwtTokenValid()) await client.refreshJwtToken();
  const headers = { "X-Authorization": `Bearer ${client.getAccessToken()}`, accept: "image/*" };
  // A redirect would take the token along to wherever it leads.
  const response = await serverFetch(url, { headers, redirect: "manual" });
  const image = await response.blob();
  if (!response.ok || !image.type.startsWith("image/")) throw new Error(`No image at ${url}`);
  return toDataUrl(image);
};
