const escaped = text => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

/** The page of its own that an artist's profile links to. */
export function artistPage(artist, beats) {
  const name = escaped(artist.artistName)
  const paragraphs = artist.artistBio.split('\n\n').map(text => `<p>${escaped(text)}</p>`)
  const rows = beats.map(({ title, bpm }) => `<li><b>${escaped(title)}</b> <span>${bpm} BPM</span></li>`)
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${name} – Lyrivo</title>
<style>
  body { margin: 0; background: #14101f; color: #f4effa; font: 1.0625rem/1.6 system-ui, sans-serif }
  main { max-width: 34rem; margin: auto; padding: 3rem 1.25rem 4rem }
  img { width: 9rem; height: 9rem; border-radius: 50% }
  h1 { margin: 1rem 0 0; font-size: 2.25rem; line-height: 1.15 }
  h2 { margin: 2.5rem 0 .5rem; font-size: 1.125rem }
  .place, span { color: #b9adcc }
  ul { margin: 0 0 2.5rem; padding: 0; list-style: none }
  li { display: flex; justify-content: space-between; padding: .625rem 0; border-bottom: 1px solid #3a3150 }
  a { display: inline-block; padding: .75rem 1.5rem; border-radius: 2rem; background: #ffd166; color: #14101f; font-weight: 700; text-decoration: none }
</style>
</head>
<body>
<main>
<img src="${artist.artistImageURL}" alt="">
<h1>${name}</h1>
<div class="place">${escaped(artist.artistLocation)}</div>
${paragraphs.join('\n')}
<h2>Beats</h2>
<ul>
${rows.join('\n')}
</ul>
<a href="/">Rap over them in Lyrivo</a>
</main>
</body>
</html>
`
}
