/** A picture for rows and tiles, in any size. */
export const samplePicture = `data:image/svg+xml;base64,${btoa(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 184 100">
    <rect width="184" height="100" fill="#e6dfd8"/>
    <circle cx="92" cy="50" r="32" fill="#b5452a"/>
  </svg>`,
)}`;
