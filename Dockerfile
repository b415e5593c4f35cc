# The app and its back end in one image; server/OPERATIONS.md says how to run it.
FROM node:22-slim AS build
WORKDIR /orbisle
COPY package.json package-lock.json .npmrc ./
RUN npm ci
COPY . .
RUN npx vite build && npm prune --omit=dev
# The heaviest packages of the app, which is built by now.
RUN cd node_modules && rm -rf typescript @typescript maplibre-gl @maplibre @fortawesome @fontsource \
  framer-motion motion-dom react-dom @reduxjs @react-navigation

FROM node:22-slim
WORKDIR /orbisle
COPY --from=build /orbisle/package.json /orbisle/tsconfig.json ./
COPY --from=build /orbisle/node_modules node_modules
COPY --from=build /orbisle/server server
COPY --from=build /orbisle/shared shared
COPY --from=build /orbisle/dist dist
ENV NODE_ENV=production HOST=0.0.0.0 PORT=8080 DATA_FOLDER=/data/postgres
RUN mkdir /data && chown node /data
VOLUME /data
USER node
EXPOSE 8080
HEALTHCHECK CMD node -e "fetch('http://localhost:' + process.env.PORT + '/api/health').then((r) => process.exit(r.ok ? 0 : 1), () => process.exit(1))"
CMD ["node", "--import", "tsx", "server/main.ts"]
