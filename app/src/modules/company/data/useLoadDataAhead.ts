import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { useServices } from "@/core/context/services";
import { useLoader } from "@/core/data/loading";
import { CompanyApi, companyKeys } from "../CompanyApi";

/** The page's code, and the part of the font with its "≈", which would have it laid out a second time. */
const fetchPage = () =>
  Promise.allSettled([import("./CompanyDataPage"), document.fonts.load('1em "Roboto Variable"', "≈")]);

/** For the page that leads here. Its result starts the load with the tap. */
export const useLoadDataAhead = () => {
  const { backend } = useServices();
  const queries = useQueryClient();
  const loader = useLoader((kept) => kept);
  useEffect(() => void fetchPage(), []);
  return () =>
    void queries.prefetchQuery({
      queryKey: companyKeys.data,
      queryFn: (asked) => loader(CompanyApi.data(backend), asked, {}),
    });
};
